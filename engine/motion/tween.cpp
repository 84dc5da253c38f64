#include "engine/motion/tween.h"
#include <vector>
#include "engine/objects/life.h"
#include "engine/time/clock.h"

namespace Engine {

static std::vector<Ref<Tween>> runningTweens;

Ref<Tween> Tween::Start(Mortal* owner, float seconds, Show show, TweenOptions options) {
    auto tween = New<Tween>();
    tween->owner = owner;
    tween->isOwnerGone = owner->GoneFlag();
    tween->duration = std::max(seconds, 0.f);
    tween->show = std::move(show);
    tween->options = std::move(options);
    if (tween->duration == 0 && tween->options.delay <= 0) tween->Complete();
    else runningTweens.push_back(tween);
    return tween;
}

void Tween::ShowAt(float seconds) {
    int loop = duration > 0 ? int(seconds / duration) : 0;
    float part = duration > 0 ? seconds / duration - loop : 1;
    if (loop >= options.loops || duration == 0) loop = options.loops - 1, part = 1;  // the end, not the next beginning
    if (options.goesBack && loop % 2 == 1) part = 1 - part;
    show(part == 1 ? 1 : Eased(options.ease, part), !std::exchange(hasBegun, true));
}

void Tween::Run(float seconds) {
    if (isOver || isPaused) return;
    if (*isOwnerGone) return void(isOver = true);
    if (waited < options.delay) {
        waited += seconds;
        if (waited < options.delay) return;
        seconds = waited - options.delay;
    }
    time += seconds;
    if (options.loops != Endless && time >= duration * options.loops) return Complete();
    ShowAt(time);
    if (options.onUpdate) options.onUpdate();
}

void Tween::Complete() {
    if (isOver) return;
    isOver = true;
    time = duration * (options.loops == Endless ? 1 : options.loops);
    if (*isOwnerGone) return;
    options.loops == Endless ? show(1, !hasBegun) : ShowAt(time);
    if (options.onUpdate) options.onUpdate();
    if (options.onComplete) options.onComplete();
}

void Tween::Stop() {
    if (std::exchange(isOver, true)) return;
    if (options.onStop && !*isOwnerGone) options.onStop();
}

// It stays in the list until that is next walked: this may happen inside another tween's call-back.
void Tween::JoinSequence() {
    if (options.loops == Endless) throw ArgumentException("a tween without an end can't stand in a sequence");
    isInSequence = true;
}

float Tween::TotalTime() const { return options.delay + duration * options.loops; }

void Tween::Restart() {
    time = waited = 0;
    isOver = false;
    if (hasBegun) show(0, false);
}

void Tween::StopAll(const Mortal* owner) {
    for (size_t i = 0; i < runningTweens.size(); ++i)
        if (runningTweens[i]->owner == owner && !runningTweens[i]->isInSequence) Ref<Tween>(runningTweens[i])->Stop();
}

void Tween::PauseAll() {
    for (auto& tween : runningTweens)
        if (!tween->isInSequence && !tween->options.isUnstoppable) tween->isPaused = true;
}

void Tween::ResumeAll() {
    for (auto& tween : runningTweens) tween->isPaused = false;
}

void Tween::RunAll(bool isFixedStep) {
    for (size_t i = 0, count = runningTweens.size(); i < count; ++i) {
        auto tween = runningTweens[i];
        if (tween->isInSequence || tween->options.isFixed != isFixedStep) continue;
        float seconds = isFixedStep                    ? Clock::FixedStep
                        : tween->options.isUnstoppable ? std::min(Clock::UnscaledTime(), Clock::LongestFrame)
                                                       : Clock::FrameTime();
        if (seconds > 0) Life::Guard("A tween", [&] { tween->Run(seconds); });
    }
    std::erase_if(runningTweens, [](auto& tween) { return tween->isOver || tween->isInSequence; });
}

void Tween::Forget() { runningTweens.clear(); }

}
