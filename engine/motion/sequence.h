#pragma once
#include <vector>
#include "engine/motion/tween.h"

namespace Engine {

// Tweens one after another, as one tween that can be stopped, completed and repeated:
//
//     auto pulse = Sequence(glow).Then(Fade(glow, 1, 0.5f)).With(ScaleTo(glow->object, 1.2f, 0.5f))
//                      .Wait(0.2f).Then(Fade(glow, 0.5f, 0.5f)).Start({.loops = Tween::Endless});
//
// The tweens belong to the sequence from then on. Each reads its start when its turn first comes; a repetition begins
// with the same values.
class Sequence {
public:
    explicit Sequence(Mortal* owner) : owner(owner) {}

    Sequence& Then(Ref<Tween> tween);  // after all that stands before it
    Sequence& With(Ref<Tween> tween);  // together with the last one
    Sequence& Wait(float seconds);
    Sequence& Call(std::function<void()> call);

    // A sequence doesn't go backwards.
    Ref<Tween> Start(TweenOptions options = {});

private:
    struct Step {
        float begin;
        Ref<Tween> tween;
        std::function<void()> call;
    };
    // What runs, once it has started.
    struct Turn {
        std::vector<Step> steps;
        float end;
        float past = -1;  // how far it has come

        void PlayUntil(float moment);
        void GoBack();
    };

    Mortal* owner;
    std::vector<Step> steps;
    float last = 0, end = 0;  // when the last tween begins, and when all are over
};

}
