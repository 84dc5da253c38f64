#include "framework/timers/timer_manager.h"
#include <algorithm>
#include "base/values/make_tables.h"

namespace Vantrel {

RECORD_TABLES(TimerData)

TimeSpan TimerData::RemainingTimeSpan() const { return std::max(DateTime{endTime} - time->ServerNow(), TimeSpan()); }

double TimerData::Progress() const {
    return definedTimeSpan ? double(RemainingTimeSpan().ticks) / double(definedTimeSpan) : 0;
}

void TimerData::SetTimeSpan(TimeSpan after) {
    definedTimeSpan = after.ticks;
    endTime = (time->ServerNow() + after).ticks;
}

Ref<TimerData> TimerManager::CreateTimer(TimeSpan after, std::function<void()> onFinish) {
    auto timer = New<TimerData>();
    RestoreTimer(timer, std::move(onFinish));
    timer->SetTimeSpan(after);
    return timer;
}

void TimerManager::RestoreTimer(Ref<TimerData> timer, std::function<void()> onFinish) {
    if (!timer) return;
    timer->time = time;
    if (!onFinish) return;
    for (auto& entry : timers)
        if (entry.timer == timer) throw KeyException("this timer runs already");
    timers.push_back({timer, std::move(onFinish)});
}

void TimerManager::RemoveTimer(const Ref<TimerData>& timer) {
    std::erase_if(timers, [&](auto& entry) { return entry.timer == timer; });
}

// Only what has ended before the first call counts; a call may remove or add others.
void TimerManager::Update() {
    std::vector<Ref<TimerData>> finished;
    for (auto& entry : timers)
        if (entry.timer->Finished()) finished.push_back(entry.timer);
    for (auto& timer : finished) {
        auto entry = std::find_if(timers.begin(), timers.end(), [&](auto& one) { return one.timer == timer; });
        if (entry == timers.end()) continue;
        auto onFinish = std::move(entry->onFinish);
        timers.erase(entry);
        timer->handled = true;
        onFinish();
    }
}

}
