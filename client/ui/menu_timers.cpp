#include "client/ui/menu_timers.h"
#include <cmath>
#include "base/text/markup.h"
#include "client/common/global_controller.h"
#include "client/rpc/profile/account.h"
#include "client/rpc/profile/profile.h"
#include "common/strings.h"
#include "engine/time/clock.h"
#include "engine/ui/text.h"
#include "framework/rpc/time.h"

namespace Kestrova::Client {

void CommonMainMenuTimer::OnWake() { BuildUp(); }

void CommonMainMenuTimer::OnEnabled() {
    Hear(_profile->OnSetRestoreMainMenuData, &CommonMainMenuTimer::SetRestoreMainMenuData);
    Hear(_time->CorrectTime, &CommonMainMenuTimer::FollowJump);
    if (_shouldTick) RestartTimer();
}

void CommonMainMenuTimer::OnDisabled() { BaseBehaviour::Stop(_ticking); }

void CommonMainMenuTimer::StartTimer(TimeSpan left, int64_t millisecondsFromServer) {
    _millisecondsFromServer = millisecondsFromServer;
    secondsLeft = left.TotalSeconds();
    if (secondsLeft > 0) _lastEnd = -1;  // only one that is over at once has to wait
    Continue();
}

void CommonMainMenuTimer::StartTimer(int64_t millisecondsFromServer) {
    BuildUp();  // it may still be hidden
    StartTimer(_time->Until(millisecondsFromServer), millisecondsFromServer);
}

void CommonMainMenuTimer::RestartTimer() { StartTimer(_millisecondsFromServer); }

// Away from the game it missed some time. The answer to the menu's return tells by how much.
void CommonMainMenuTimer::SetRestoreMainMenuData(Ref<SetRestoreMainMenuDataArgs> args) {
    if (!_shouldTick) return;
    secondsLeft = double(_millisecondsFromServer / 1000) - args->newServerTime;
    Continue();
}

// The device has slept. The server's clock itself jumps right after this is told.
void CommonMainMenuTimer::FollowJump(float seconds) {
    constexpr float Usual = 3;  // its answers come in whole seconds, and late
    if (!_shouldTick || std::abs(seconds) < Usual) return;
    secondsLeft = SecondsToEnd() - seconds;
    Continue();
}

void CommonMainMenuTimer::Continue() {
    _shouldTick = true;
    WriteTime();
    BaseBehaviour::Stop(_ticking);
    if (IsOn()) _ticking = Start(Tick());
}

void CommonMainMenuTimer::Stop() {
    _shouldTick = false;
    BaseBehaviour::Stop(_ticking);
}

Routine CommonMainMenuTimer::Tick() {
    for (double since = Clock::RealTime();;) {
        co_await Seconds(TimeToNextTick());
        double passed = Clock::RealTime() - std::exchange(since, Clock::RealTime());
        TickTime(passed);
    }
}

void CommonMainMenuTimer::TickTime(double passed) {
    secondsLeft -= passed;
    if (secondsLeft <= 0 && !IsEndPeriod()) secondsLeft = SecondsToEnd();
    WriteTime();
    if (secondsLeft > 0 || Clock::RealTime() < _lastEnd + 1) return;
    secondsLeft = 0;
    _lastEnd = Clock::RealTime();
    Stop();
    OnTimerEnd();
}

double CommonMainMenuTimer::SecondsToEnd() const {
    return _time->Until(_millisecondsFromServer).TotalSeconds();
}

bool CommonMainMenuTimer::IsEndPeriod() const { return SecondsToEnd() < 1; }

// Whole units, as the text shows them
struct Units {
    explicit Units(double left) : seconds(int64_t(std::max(left, 0.))) {}
    int64_t Days() const { return seconds / 86400; }
    int64_t Hours() const { return seconds / 3600 % 24; }
    int64_t Minutes() const { return seconds / 60 % 60; }
    int64_t seconds;
};

String CommonMainMenuTimer::GetTimerString(TimeSpan left) {
    Units units(left.TotalSeconds());
    auto pair = [](int64_t first, const char* firstUnit, int64_t second, const char* secondUnit) {
        auto unit = [](const char* name) { return Strings::Get(Format("str_buy_loot_time_{0}_format", name)); };
        return Format("{0:D2}{1}:{2:D2}{3}", first, unit(firstUnit), second, unit(secondUnit));
    };
    if (units.Days()) return pair(units.Days(), "day", units.Hours(), "total");
    if (units.Hours()) return pair(units.Hours(), "total", units.Minutes(), "min");
    return pair(units.Minutes(), "min", units.seconds % 60, "sec");
}

// Seldom while the text has coarse units, but often enough to be there when it gets finer ones
float CommonMainMenuTimer::TimeToNextTick() const {
    if (secondsLeft <= 0) return 0;
    return secondsLeft >= 25 * 3600 ? 3600 : secondsLeft >= 61 * 60 ? 30 : 0.5f;
}

Text* CommonMainMenuTimer::Label() const { return timeText ? timeText.Get() : Get<Text>(); }
String CommonMainMenuTimer::TextTime() const { return Label() ? Label()->text : ""; }
void CommonMainMenuTimer::WriteTime() {
    if (auto* label = Label()) label->text = TextFor(GetTimerString(TimeSpan::FromSeconds(secondsLeft)));
}

String ShopTimerWithText::TextFor(const String& time) const { return Strings::Get(textId, time); }

String EventTimer::TextFor(const String& time) const {
    if (timerLabelString.IsNullOrEmpty()) return Format("{0} {1}", timerIconString, time);
    return Format(Markup("<color=#0A2B51>{0}</color> {1}{2}"), Strings::Get(timerLabelString), timerIconString, time);
}

String EventNextTimer::TextFor(const String& time) const {
    return Strings::Get("str_event_timer_starts_in") + "  " + time;
}

void ChestTimer::SetTimerActive(bool isActive) { timeText->object->SetActive(isActive); }

void ChestTimer::TickTime(double passed) {
    OnCostChanged(TimeSpan::FromSeconds(secondsLeft - passed));
    CommonMainMenuTimer::TickTime(passed);
}

// The price may fall between two minutes.
float ChestTimer::TimeToNextTick() const { return std::min(1.f, CommonMainMenuTimer::TimeToNextTick()); }

bool ChestTimer::IsEndPeriod() const {
    return _globalController->isMainTutorialActive || CommonMainMenuTimer::IsEndPeriod();
}

}
