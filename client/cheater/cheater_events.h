#pragma once
#include "client/cheater/cheater_window.h"

namespace Engine {
class InputField;
class Text;
}

namespace Vantrel { class Time; }

namespace Kestrova::Client {

class ShopTimer;

// These three change the profile at once, as the server does, so that the menu shows it without a new login.
class CheaterRaid : public CheaterWindow {
public:
    CLASS(CheaterRaid, CheaterWindow)
    NEEDS((class ClientRpcController*) _clientRpcController, (class RaidProfileController*) _raidProfileController)
    FIELDS((Link<InputField>) inpSetTimer)
    CALLS(AddBattles, SetRestRaidBattlesTimes, SkipRaidStage, SkipRaidNoReward, SkipRaidWithReward)

    void AddBattles(int sign);
    void SetRestRaidBattlesTimes();
    void SkipRaidStage();
    void SkipRaidNoReward();
    void SkipRaidWithReward();
};

class CheaterTreasure : public CheaterWindow {
public:
    CLASS(CheaterTreasure, CheaterWindow)
    NEEDS((ClientRpcController*) _clientRpcController, (class TreasureProfileController*) _treasureProfileController)
    FIELDS((Link<InputField>) inpSetTimer, (Link<InputField>) inpAddAmmo)
    CALLS(AddBattles, SetRestTreasureBattlesTimes, SkipTreasureNoReward, SkipTreasureWithReward, AddAmmo)

    void AddBattles(int sign);
    void SetRestTreasureBattlesTimes();
    void SkipTreasureNoReward();
    void SkipTreasureWithReward();
    void AddAmmo();
};

class CheaterClanWar : public CheaterWindow {
public:
    CLASS(CheaterClanWar, CheaterWindow)
    NEEDS((ClientRpcController*) _clientRpcController, (class ProfileController*) _profileController)
    FIELDS(
        (Link<Text>) txtInfluencePoints,
        (Link<InputField>) infInfluencePoints,
        (Link<InputField>) infSetTimer,
        (Link<InputField>) infClanWarCount)
    CALLS(AddInfluencePoints, SetTimer, AddCountBattels)

    void AddInfluencePoints(int sign);
    void SetTimer();
    void AddCountBattels(int sign);

    void OnEnabled() override;
};

// When the season of the arenas ends.
class CheaterArenasChallengeTime : public CheaterWindow {
public:
    CLASS(CheaterArenasChallengeTime, CheaterWindow)
    NEEDS((ClientRpcController*) _clientRpcController, (class Profile*) _profile, (Time*) _time)
    FIELDS((Link<ShopTimer>) endArenasChallengeTimer)

    void SetEndArenasChallengeTime(int64_t endArenasChallengeTime);  // in milliseconds since 1970

    void OnEnabled() override;
};

}
