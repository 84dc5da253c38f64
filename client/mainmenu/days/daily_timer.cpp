#include "client/mainmenu/days/daily_timer.h"
#include "client/ui/menu_timers.h"
#include "client/ui/update_controller.h"
#include "engine/time/clock.h"
#include "engine/ui/text.h"
#include "framework/rpc/time.h"

namespace Kestrova::Client {

void DailyTimer::StartTimer(DateTime end) {
    BuildUp();  // its window may never have been open
    _updateController->OnUpdate.AddIfMissed(this, &DailyTimer::UpdateBase);
    _end = end;
    _process = true;
    _shown = -1;
    object->SetActive(true);
    UpdateBase();
}

void DailyTimer::Stop() {
    _process = false;
    object->SetActive(false);
}

void DailyTimer::UpdateBase() {
    if (!_process) return;
    auto left = _end - _time->ServerNow();
    auto seconds = int64_t(left.TotalSeconds());
    if (std::exchange(_shown, seconds) != seconds) timeText->text = CommonMainMenuTimer::GetTimerString(left);
    if (left > TimeSpan() || Clock::RealTime() < _lastEnd + 1) return;
    _process = false;
    _lastEnd = Clock::RealTime();
    OnTimerEnd();
}

}
