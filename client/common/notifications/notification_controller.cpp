#include "client/common/notifications/notification_controller.h"
#include "base/log/log.h"
#include "base/text/date_text.h"
#include "client/common/global_controller.h"
#include "client/common/profile/player_data.h"
#include "client/common/profile/profile_controller.h"
#include "client/common/profile/profile_data.h"
#include "common/strings.h"
#include "common/triggers/trigger_system.h"
#include "engine/outside/notifications.h"
#include "engine/time/clock.h"

namespace Kestrova::Client {

const Map<String, int>& NotificationController::NotificationList() {
    static const auto list = [] {
        Map<String, int> list;
        int id = 10000;
        for (auto key : {ID_NOT_IN_GAME_LONG, ID_GREEETING_PLAYER, ID_NOT_SINGLE_ACTIVE_CHEST, ID_TUTORIAL_NOT_END,
                         NAME_FIRST_RUN, "medal_boost", "new_event", "magic_friday", "daily_task", "daily_bonus",
                         "offer_common_1", "offer_try_german_deck", "season_end", "chest_slot_0", "chest_slot_1",
                         "chest_slot_2", "chest_slot_3", "chest_slot_4", "chest_slot_5", "chest_slot_6",
                         "chest_daily_0", "chest_daily_1", "chest_glory"})
            list.Add(key, id++);
        return list;
    }();
    return list;
}

void NotificationController::OnInjected() {
    Log::Debug("[OnInjected] NotificationController");
    _isNotificationEnable = IsDeviceEnabled();
    _core->AddListener(this);
    _core->onApplicationPause.Add(this, &NotificationController::OnApplicationPause);
    _core->onApplicationQuit.Add(this, &NotificationController::OnApplicationQuit);
    RegisterChannel();
    _core->StartRoutine(RequestNotificationPermission());
}

bool NotificationController::IsDeviceEnabled() { return Notifications::IsAllowed(); }
void NotificationController::OpenAppSettings() { Notifications::OpenSettings(); }

void NotificationController::RegisterChannel() {
    Notifications::RegisterChannel(
        channel, "Default Game Channel", "Generic notifications", Notifications::Importance::High);
}

Routine NotificationController::RequestNotificationPermission() {
    while (Notifications::AskPermission() == Notifications::Permission::Pending) co_await NextFrame();
    auto* answer = Notifications::AskPermission() == Notifications::Permission::Allowed ? "Allowed" : "Denied";
    Log::Debug("[NotificationsController] RequestNotificationPermission: {0}", answer);
}

void NotificationController::Update() {
    if (IsDeviceEnabled() == _isNotificationEnable) return;
    _isNotificationEnable = !_isNotificationEnable;
    OnNotificationChangeState();
}

void NotificationController::RegisterNotifications() {
    Log::Debug("[RegisterNotifications][Android] PushNotificationsEnabled is true");
    _profileController->SetIsNotificationsEnabled(true);
}

void NotificationController::UnRegisterNotifications() { _profileController->SetIsNotificationsEnabled(false); }

void NotificationController::Send(String id, String message, int64_t seconds, bool isUseCheater) {
    Cancel(id);
    if (id == ID_NOT_SINGLE_ACTIVE_CHEST || id == ID_TUTORIAL_NOT_END) isUseCheaterInQuit = isUseCheater;
    if (_profileController->playerData->notificationSubscriberData->shouldAsk) return;
    if (!_profileController->GetIsNotificationsEnabled()) return;
    int indexId = NotificationList()[id];
    int64_t fireTime = Clock::LocalTicks() + seconds * TimeSpan::PerSecond;
    Log::Debug("[NotificationController] id = {0} seconds {1} message {2} channel {3} indexId {4} "
               "targetDate: {5}", id, seconds, message, channel, indexId, DateText({fireTime}));
    Notifications::Schedule(indexId, channel, {
        .text = message,
        .smallIcon = "notify_icon_small",
        .largeIcon = "notify_icon_large",
        .isBigText = true,
        .localTicks = fireTime,
    });
}

void NotificationController::Cancel(String id) { Notifications::Cancel(NotificationList()[id]); }
void NotificationController::CancelAll() { Notifications::CancelAll(); }

bool NotificationController::IsDone(const char* key) {
    return _profileController->playerData->notificationDone.Contains(key);
}

void NotificationController::SetDone(const char* key) {
    auto done = _profileController->playerData->notificationDone;
    done.Add(key);
    _profileController->UpdateNotificationData(done);
}

void NotificationController::Check() {
    if (!IsDone(NAME_FIRST_RUN)) {
        SetDone(NAME_FIRST_RUN);
        CancelAll();  // what an earlier installation left
    }
    CheckPlayerNotInGameLong();
    CheckGreeting();
}

void NotificationController::CheckPlayerNotInGameLong() {
    Send(ID_NOT_IN_GAME_LONG,
         Strings::Get("str_local_notification_player_not_in_game_long", _profileController->profileData->name),
         timeNotInGameLong);
}

void NotificationController::CheckGreeting() {
    if (!_isNotificationEnable || IsDone(ID_GREEETING_PLAYER)) return;
    SetDone(ID_GREEETING_PLAYER);
    Send(ID_GREEETING_PLAYER, Strings::Get("str_local_notification_greeting_player"), timeGreeting);
}

void NotificationController::CheckNotOpenChest() {
    if (!_globalController->isNotSingleActiveChest) return Cancel(ID_NOT_SINGLE_ACTIVE_CHEST);
    Send(ID_NOT_SINGLE_ACTIVE_CHEST, Strings::Get("str_local_notification_player_offline_bp_not_opening"),
         timeNoActiveChest);
}

void NotificationController::CheckTutorialEnd() {
    if (_triggerSystem->GetBoolValue(TriggerBoolParameters::is_name_player_end).value_or(false))
        return Cancel(ID_TUTORIAL_NOT_END);
    Send(ID_TUTORIAL_NOT_END, Strings::Get("str_local_notification_tutorial_not_end"), timeTutNotEnd);
}

void NotificationController::ScheduleForAbsence(const std::string& where) {
    if (isUseCheaterInQuit) return;
    CheckNotOpenChest();
    Log::Debug("[NotificationController] {0} CheckNotOpenChest", where);
    CheckTutorialEnd();
    Log::Debug("[NotificationController] {0} CheckTutorialEnd", where);
}

void NotificationController::OnApplicationPause(bool isPause) {
    Log::Debug("[NotificationController] OnApplicationPause isPause {0}", isPause);
    if (isPause) ScheduleForAbsence("OnApplicationPause");
}

void NotificationController::OnApplicationQuit() {
    Log::Debug("[NotificationController] OnApplicationQuit begin");
    ScheduleForAbsence("OnApplicationQuit");
}

void NotificationController::CheaterFixTime() {
    timeNotInGameLong = 60;
    timeGreeting = 65;
    timeNoActiveChest = 70;
    timeTutNotEnd = 75;
}

String NotificationController::GetDeviceNotificationList() {
    std::string lines;
    for (auto& [key, id] : NotificationList())
        lines += Format("{0} {1} Status: {2}\n", key, id, Notifications::Status(id));
    return lines;
}

}
