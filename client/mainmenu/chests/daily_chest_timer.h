#pragma once
#include <algorithm>
#include "base/text/format.h"
#include "common/base_behaviour.h"
#include "engine/time/clock.h"
#include "engine/ui/text.h"

namespace Kestrova::Client {

// Counts down in real time, also while the game's stands still: "2h 02m", and in the last hour "59m 05s".
class DailyChestTimer : public BaseBehaviour {
public:
    CLASS(DailyChestTimer, BaseBehaviour)
    FIELDS((Link<Text>) timerText)

    void StartTimer(float seconds) { secondsLeft = seconds; }
    void OnFrame() override {
        if (secondsLeft <= 0) return;
        secondsLeft = std::max(secondsLeft - Clock::UnscaledTime(), 0.f);
        timerText->text = TextFor(secondsLeft);
    }
    static String TextFor(float secondsLeft) {
        int seconds = int(secondsLeft), minutes = seconds / 60;
        return secondsLeft > 3600 ? Format("{0}h {1:D2}m", minutes / 60, minutes % 60)
                                  : Format("{0}m {1:D2}s", minutes, seconds % 60);
    }

private:
    float secondsLeft = 0;
};

}
