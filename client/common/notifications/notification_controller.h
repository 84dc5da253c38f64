#pragma once
#include "base/values/event.h"
#include "base/values/map.h"
#include "engine/objects/class_table.h"
#include "engine/time/routine.h"
#include "framework/core.h"
#include "framework/injection/dependent.h"

namespace Kestrova::Client {

// Schedules the notices that call the player back while the game is closed. Four of them are its own;
// the menu's screens schedule the others through Send and Cancel.
class NotificationController : public Object, public IDependent, public IUpdateListener {
public:
    CLASS(NotificationController, Object)
    NEEDS(
        (class ProfileController*) _profileController,
        (class GlobalController*) _globalController,
        (class TriggerSystem*) _triggerSystem,
        (Core*) _core)

    static constexpr const char* ID_NOT_IN_GAME_LONG = "player_not_in_game_long";
    static constexpr const char* ID_GREEETING_PLAYER = "greeting_player";
    static constexpr const char* ID_NOT_SINGLE_ACTIVE_CHEST = "not_single_active_chest";
    static constexpr const char* ID_TUTORIAL_NOT_END = "tutorial_not_end";
    static constexpr const char* NAME_FIRST_RUN = "is_first_run";
    static constexpr const char* channel = "default";

    // Each key's number on the device
    static const Map<String, int>& NotificationList();

    void OnInjected() override;
    void Update() override;

    static bool IsDeviceEnabled();
    static void OpenAppSettings();
    void RegisterChannel();
    Routine RequestNotificationPermission();
    void RegisterNotifications();
    void UnRegisterNotifications();

    // Replaces what was set under this key before.
    void Send(String id, String message, int64_t seconds, bool isUseCheater = false);
    void Cancel(String id);
    void CancelAll();

    void Check();  // after the first data of a login
    void CheckPlayerNotInGameLong();
    void CheckGreeting();
    void CheckNotOpenChest();
    void CheckTutorialEnd();

    // Of the developer panel
    void CheaterFixTime();
    String GetDeviceNotificationList();

    Event<> OnNotificationChangeState;  // the player allowed or forbade notices in the system's settings

private:
    void OnApplicationPause(bool isPause);
    void OnApplicationQuit();
    void ScheduleForAbsence(const std::string& where);
    bool IsDone(const char* key);
    void SetDone(const char* key);

    // In seconds
    int64_t timeNotInGameLong = 259200;
    int64_t timeGreeting = 1800;
    int64_t timeNoActiveChest = 300;
    int64_t timeTutNotEnd = 300;
    bool isUseCheaterInQuit = false;  // the panel's own test notices may not be replaced
    bool _isNotificationEnable = false;
};

}
