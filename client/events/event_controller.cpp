#include "client/events/event_controller.h"
#include "base/log/log.h"
#include "client/arena/ui/death_time_panels.h"
#include "client/common/analytics/analytics_controller.h"
#include "client/common/global_controller.h"
#include "client/common/notifications/notification_controller.h"
#include "client/common/profile/player_data.h"
#include "client/common/profile/profile_controller.h"
#include "client/common/profile/profile_data.h"
#include "client/events/event_alps_menu_controller.h"
#include "client/events/event_death_time_controller.h"
#include "client/events/event_none_menu_controller.h"
#include "client/events/event_rates_menu_controller.h"
#include "client/events/start_event_window.h"
#include "client/mainmenu/menu_battles.h"
#include "client/mainmenu/menu_notices.h"
#include "client/mainmenu/progress/lost_reward_wnd.h"
#include "client/rpc/client_rpc_controller.h"
#include "client/rpc/profile/events.h"
#include "client/rpc/profile/profile.h"
#include "client/ui/menu_timers.h"
#include "common/strings.h"
#include "engine/motion/moves.h"
#include "framework/rpc/time.h"

// What the page shows. What the player has earned is in event_rewards.cpp, and the way into the battles in
// event_battles.cpp.

namespace Kestrova::Client {

constexpr int Leagues = 7;

void EventController::OnEnabled() {
    Hear(_profileController->OnSetNewEvent, &EventController::OnSetNewEvent);
    Hear(_profile->OnUpdateDtBestTimes, &EventController::UpdateDtBestTimes);
    Hear(_profile->OnSetRestoreMainMenuData, &EventController::CheckEventState);
    Hear(_profile->OnGameResultEventDeathTime, &EventController::ShowBattleResult);
    Hear(_profile->OnGameResultEventAlps, &EventController::ShowBattleResult);
    Hear(_profile->OnGameResultEventRates, &EventController::ShowBattleResult);
    for (auto* timer : std::initializer_list<CommonMainMenuTimer*>{eventDeathTime->eventTimer, eventAlps->eventTimer,
                                                                   eventRates->eventTimer, eventNone->eventTimer})
        Hear(timer->OnTimerEnd, &EventController::EventTimerEnd);
    Hear(eventNone->rewardTimer->OnTimerEnd, &EventController::CheckOldEventReward);
}

void EventController::OnBegin() {
    if (_profileController->profileData) CheckEventState();
}

Ref<PlayerEventProfileFixed> EventController::Current() const {
    auto& player = _profileController->profileData;
    return player && player->playerEventProfile && player->playerEventProfile->eventInfo ? player->playerEventProfile
                                                                                        : nullptr;
}

bool EventController::Is(const char* eventId) const { return Current() && Current()->eventInfo->eventId == eventId; }

Ref<EventNextInfo> EventController::Next() const {
    auto next = Current() ? Current()->eventNextInfo : nullptr;
    return next && !next->eventId.IsNullOrEmpty() && next->eventId != "None" ? next : nullptr;
}

TimeSpan EventController::Left(int64_t end, int64_t serverTime) const {
    return serverTime >= 1 ? TimeSpan::FromMilliseconds(end - serverTime) : _time->Until(end);
}

bool EventController::IsOver() const {
    return Left(Current()->eventInfo->timeUpdateEvent + ADDITIONAL_EVENT_TIME, -1).ticks < 1;
}

void EventController::CheckEventState() {
    if (!Current()) return UpdateEvent();
    if (IsOver()) return CheckOldEventReward();
    InitEventWnd(-1);
    content->opacity = 1;
}

void EventController::UpdateEvent() {
    Log::Debug("[Events] Request update event state from server");
    _profileController->playerData->ratesStrick = 0;
    _clientRpcController->Send("profile", "updateEvent");
}

// An answer that is over already is followed by the next question, but not at the network's speed, and only if there
// is something to come.
void EventController::InitEventWnd(int64_t serverTime) {
    StopCountdowns();
    if (!Current()) return SetEventNone(0, serverTime);
    auto& event = *Current();
    int64_t end = event.eventInfo->timeUpdateEvent + ADDITIONAL_EVENT_TIME;
    auto left = Left(end, serverTime);
    if (left.ticks < 1) {
        if (Next()) DoAfterDelay(1, [this] { UpdateEvent(); });
        else SetEventNone(end, serverTime);
        return;
    }
    auto& player = *_profileController->profileData;
    int passes = std::min(eventAlps->stageElements.Count(), event.eventRewardStateList.Count());
    if (Is("Alps") && HasAlpsReward()) Claim(false);
    if (Is("DeathTime")) {
        ShowDeathTime(left, end);
    } else if (Is("Alps") && event.currentStage < passes) {
        ShowPanel(*eventAlps, "str_event_alps_title");
        eventAlps->Init(event, player.eventRewardList, left, end);
        if (HasAlpsReward())  // it opens now
            eventAlps->stageElements[event.currentStage - 1]->chestObject->SetActive(false);
    } else if (Is("Rates") && (event.currentStage < Leagues || event.medals == 0)) {
        ShowPanel(*eventRates, "str_event_rates_title");
        eventRates->Init(event, left, end);
    } else {
        SetEventNone(end, serverTime);
    }
    if (!IsLocked()) UpdateNotification();
}

void EventController::StopCountdowns() {
    for (auto* timer : object->GetAllBelow<CommonMainMenuTimer>(true)) timer->Stop();
}

void EventController::ShowPanel(const Component& panel, const char* title) {
    for (SceneObject* one : {eventDeathTime->object, eventAlps->object, eventRates->object, eventNone->object})
        one->SetActive(one == panel.object);
    eventName->text = Strings::Get(title);
}

void EventController::ShowDeathTime(TimeSpan left, int64_t end) {
    auto& event = *Current();
    auto& player = *_profileController->profileData;
    List<Ref<RewardElement>> toEarn;
    for (int i = 0; i < std::min(event.eventRewardStateList.Count(), player.eventRewardList.Count()); ++i)
        if (event.eventRewardStateList[i]->state == EventRewardState::Locked) toEarn.Add(player.eventRewardList[i]);
    if (HasDeathTimeReward()) Claim(true);
    else if (std::exchange(_globalController->eventDTPlayed, false)) TryShowOfferDT();

    ShowPanel(*eventDeathTime, "str_event_deathtime_title");
    eventDeathTime->SetNextRewardInfoText(event.bestTime);
    eventDeathTime->rewardPnl->InitReward(DeathTimeRewardWnd::GroupReward(toEarn));
    eventDeathTime->rewardPnl->UpdateBestTime(event.bestTime, player.dtBestTimes);
    eventDeathTime->eventTimer->StartTimer(left, end);
}

// Between two events, or after all that this one has to offer. A league's chest comes with the event's end.
void EventController::SetEventNone(int64_t end, int64_t serverTime) {
    ShowPanel(*eventNone, "str_event_none_title");
    auto next = Next();
    auto left = Left(end, serverTime);
    eventNone->Init(next);
    if (next) {
        int64_t start = next->timeStart + ADDITIONAL_EVENT_TIME;
        eventNone->eventTimer->StartTimer(Left(start, serverTime), start);
    }
    if (left.ticks > 0 && Is("Rates")) eventNone->ShowReward(left, end);
}

// There are no more battles in this event: the server doesn't answer who asks for one.
void EventController::StopWaitingForMatch() {
    if (IsOpen()) _menuBattles->CloseSearchMatch();
}

// Of a battle that its player has left for the menu. What he has chosen meanwhile may not be there any more.
void EventController::ShowBattleResult() {
    StopWaitingForMatch();
    if (_startEventWindow->isShowing) _startEventWindow->Hide();
    CheckEventState();
}

void EventController::OnSetNewEvent(Ref<SetNewEventArgs> args) {
    StopWaitingForMatch();
    Tween::StopAll(content.Get());
    Fade(content.Get(), 0, fadeSpeed, {.onComplete = [this, serverTime = args->serverTime] {
        InitEventWnd(serverTime);
        if (Is("DeathTime")) AskForBestTimes();
        if (IsOpen() && !IsLocked()) SetIsSeeEvent();
        _menuNotices->CheckNewsBanner();  // as the menu does at its start
        Fade(content.Get(), 1, fadeSpeed);
    }});
}

void EventController::EventTimerEnd() {
    StopCountdowns();
    StopWaitingForMatch();
    if (_startEventWindow->isShowing) _startEventWindow->Hide();
    CheckOldEventReward();
}

void EventController::AskForBestTimes() { _clientRpcController->Send("profile", "getDtBestTimes"); }
void EventController::UpdateDtBestTimes(Ref<UpdateDtBestTimesArgs> args) {
    if (Current()) eventDeathTime->rewardPnl->UpdateBestTime(Current()->bestTime, args->dtBestTimes);
}

void EventController::UpdateNotification() {
    auto next = Next();
    auto left = next ? Left(next->timeStart, -1) : TimeSpan();
    if (left.ticks < 1) return _notificationController->Cancel("new_event");
    _notificationController->Send("new_event", Strings::Get("str_local_notification_new_event"),
                                  int64_t(left.TotalSeconds()));
}

void EventController::Open() {
    _analyticsController->SendWindow("event", "opened");
    SendNeedAnalytics();
    if (IsLocked()) return;
    if (Is("DeathTime")) AskForBestTimes();
    SetIsSeeEvent();
}

void EventController::SendNeedAnalytics() {
    if (!Is("Rates")) return;
    int missing = Current()->tryEventCost - _profileController->profileData->dogTags;
    if (missing > 0) _analyticsController->SendNeed("currency", "hard", "bet", missing, 0, false, "");
}

void EventController::SetIsSeeEvent() {
    auto& device = *_profileController->playerData;
    device.isSeeEventDeathTime = Is("DeathTime");
    device.isSeeEventAlps = Is("Alps");
    device.isSeeEventRates = Is("Rates");
    OnUpdateSeeEvent();
}

}
