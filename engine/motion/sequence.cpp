#include "engine/motion/sequence.h"
#include <algorithm>

namespace Engine {

Sequence& Sequence::Then(Ref<Tween> tween) {
    last = end;
    return With(tween);
}

Sequence& Sequence::With(Ref<Tween> tween) {
    tween->JoinSequence();
    steps.push_back({last, tween, nullptr});
    end = std::max(end, last + tween->TotalTime());
    return *this;
}

Sequence& Sequence::Wait(float seconds) {
    end += seconds;
    return *this;
}

Sequence& Sequence::Call(std::function<void()> call) {
    steps.push_back({end, nullptr, std::move(call)});
    return *this;
}

void Sequence::Turn::PlayUntil(float moment) {
    for (auto& step : steps) {
        if (step.begin > moment) continue;
        if (step.call) {
            if (step.begin > past) step.call();
        } else if (step.tween->IsRunning()) {
            bool isAtEnd = moment > step.begin + step.tween->TotalTime() - 0.0001f;
            if (isAtEnd) step.tween->Complete();
            else step.tween->Run(moment - std::max(past, step.begin));
        }
    }
    past = moment;
}

// The last one first, so that each value ends where it was before any of them.
void Sequence::Turn::GoBack() {
    for (size_t i = steps.size(); i-- > 0;)
        if (steps[i].tween) steps[i].tween->Restart();
    past = -1;
}

Ref<Tween> Sequence::Start(TweenOptions options) {
    std::stable_sort(steps.begin(), steps.end(), [](auto& a, auto& b) { return a.begin < b.begin; });
    options.goesBack = false;
    options.ease = Ease::Linear;
    auto turn = std::make_shared<Turn>(Turn{steps, end});
    return Tween::Start(owner, end, [turn](float part, bool) {
        float now = part * turn->end;
        if (now < turn->past) {  // the next turn has begun
            turn->PlayUntil(turn->end);
            turn->GoBack();
        }
        turn->PlayUntil(now);
    }, std::move(options));
}

}
