#pragma once
#include "common/base_behaviour.h"
#include "common/data/daily.h"
#include "common/data/mail.h"
#include "framework/injection/reference.h"

namespace Vantrel { class Time; }

namespace Kestrova::Client {

class DailyBonusElement;

// The bonus for each day in a row on which the player comes. The next one is there at midnight.
class DailyBonusController : public BaseBehaviour {
public:
    CLASS(DailyBonusController, BaseBehaviour)
    NEEDS(
        (class ClientRpcController*) _clientRpcController,
        (class GlobalController*) _globalController,
        (class NotificationController*) _notificationController,
        (class Profile*) _profile,
        (class ProfileController*) _profileController,
        (class ServerRequests*) _server,
        (Reference<class BattlePointsRewardController>) _road,
        (Time*) _time,
        (Reference<class DailyController>) _dailyController,
        (Reference<class OpenCrateWindow>) _openCrateWindow)
    FIELDS((List<Link<DailyBonusElement>>) bonusElements)  // a week of what may be a longer cycle
    CALLS(GetReward)

    void Init();                 // opens the window if a bonus waits
    void SendUpdateDailyBonus(); // asks how the days stand now
    void ButtonEnable();         // the window has its button from now on, and needn't open by itself
    void InitElements();
    void GetReward(int place);  // in the week that is shown
    bool IsRewardAvailable() const;

    void OnWake() override;
    void OnEnabled() override;

private:
    Routine OpenWindow();
    List<Ref<DailyBonusRewardProfile2>> Days() const;
    DailyBonusElement* ElementOf(int day) const;
    void CountDownTo(int day);
    void SetTaken();
    void GetRewardChest(ChestType type, Ref<struct LootFromChestData> loot, MailSourceType);
    void GetRewardUnsuccess();
    void PlayAnimDone();

    int _firstDay = 0;     // of the week that is shown
    int rewardIndex = -1;  // the day that is being taken
    RoutineHandle _opening = 0;
};

}
