#pragma once
#include <functional>
#include <limits>
#include "base/values/mortal.h"
#include "base/values/names.h"
#include "base/values/ref.h"
#include "engine/motion/ease.h"

namespace Engine {

struct TweenOptions {
    Ease ease = Ease::Linear;
    float delay = 0;
    int loops = 1;               // Tween::Endless goes on for ever
    bool goesBack = false;       // every second loop runs backwards
    bool isFixed = false;        // moves with the fixed steps
    bool isUnstoppable = false;  // goes on while all others are paused and the game's time stands still
    std::function<void()> onComplete = nullptr;
    std::function<void()> onStop = nullptr;
    std::function<void()> onUpdate = nullptr;
};

// Moves a value of some owner to its end over some seconds of game time:
//
//     Tween::To(fader, fader->opacity, 1.f, 0.2f, {.onComplete = [=] { button->interactable = true; }});
//
// The start is read when it first moves. Without any time it is done inside the call. It goes on while its owner is
// hidden, and ends without a word when the owner is gone. engine/motion/moves.h has names for what moves often.
class Tween : public Shared {
public:
    static constexpr int Endless = std::numeric_limits<int>::max();

    // Shows the part of the way, 0 to 1, or beyond it with some eases. The first call begins.
    using Show = std::function<void(float part, bool begins)>;
    static Ref<Tween> Start(Mortal* owner, float seconds, Show show, TweenOptions options = {});

    template <class Get, class Set, class T>
    static Ref<Tween> Between(Mortal* owner, Get get, Set set, T end, float seconds, TweenOptions options = {}) {
        return Start(owner, seconds, [=, from = T()](float part, bool begins) mutable {
            if (begins) from = get();
            set(part == 1 ? end : from + (end - from) * part);
        }, std::move(options));
    }
    // A field that lives as long as its owner.
    template <class T>
    static Ref<Tween> To(Mortal* owner, T& field, T end, float seconds, TweenOptions options = {}) {
        return Between(owner, [&field] { return field; }, [&field](T value) { field = value; }, end, seconds,
                       std::move(options));
    }

    void Stop();      // where it is, without completing
    void Complete();  // at its end, inside the call
    bool IsRunning() const { return !isOver; }
    float Elapsed() const { return time; }  // seconds run so far, without the delay

    static void StopAll(const Mortal* owner);
    static void PauseAll();  // those of this moment; later ones run
    static void ResumeAll();

    static void RunAll(bool isFixedStep);  // by the frame
    static void Forget();                  // all of them, for the next test

private:
    friend class Sequence;
    void JoinSequence();
    float TotalTime() const;
    void Restart();  // with the values of its first beginning
    void Run(float seconds);
    void ShowAt(float seconds);

    Mortal* owner = nullptr;
    std::shared_ptr<const bool> isOwnerGone;
    Show show;
    TweenOptions options;
    float duration = 0, time = 0, waited = 0;
    bool hasBegun = false, isOver = false, isPaused = false;
    bool isInSequence = false;  // which runs it
};

}
