#pragma once
#include "base/values/event.h"
#include "engine/objects/class_table.h"
#include "framework/injection/dependent.h"

namespace Vantrel { class Time; }

namespace Kestrova::Client {

struct GameResultRaidBattleArgs;
struct ReceiveRaidFinalRewardArgs;
struct ReceiveRaidStageRewardArgs;
struct ResetRaidBattleTimerArgs;
struct SetRaidBattleArgs;
struct SetRaidInformationArgs;

// Keeps the raid part of the profile in step with the raid service and tells the raid tab.
class RaidProfileController : public Object, public IDependent {
public:
    CLASS(RaidProfileController, Object)
    NEEDS(
        (class ProfileController*) _profileController,
        (class RaidUser*) _raidUser,
        (Time*) _time,
        (class RaidParamsList*) _raidParamsList,
        (class RaidsDeckChecker*) _raidsDeckChecker)

    // The raid and stage of the last battle, until its end is reported
    String oldRaidId = "";
    int oldRaidStage = -1;

    void OnInjected() override;

    void SetRaidInformation(Ref<SetRaidInformationArgs> args);
    void ReceiveRaidStageReward(Ref<ReceiveRaidStageRewardArgs> args);
    void ReceiveRaidFinalReward(Ref<ReceiveRaidFinalRewardArgs> args);
    void GameResultRaidBattle(Ref<GameResultRaidBattleArgs> args);
    void ResetRaidBattleTimer(Ref<ResetRaidBattleTimerArgs> args);
    void SetRaidBattle(Ref<SetRaidBattleArgs> args);

    bool CheckRaidDeck(String raidId);
    void TryAddRaidDeck(String raidId);

    // Make here what a command of the developer panel has made on the server
    void CheaterSetResetBattleTimers(int raidBattlesTime);
    void CheaterAddRaidBattle(int sign);
    void CheaterSkipRaidStage();
    void CheaterSkipRaidNoReward();
    void CheaterSkipRaidWithReward();

    Event<> OnSetRaidInformation;
    Event<Ref<ReceiveRaidStageRewardArgs>> OnReceiveRaidStageReward;
    Event<Ref<ReceiveRaidFinalRewardArgs>> OnReceiveRaidFinalReward;
    Event<> OnUpdateRaidInformation;
    Event<> OnUpdateRaidBattleInformation;
    Event<Ref<ResetRaidBattleTimerArgs>> OnResetRaidBattleTimer;

private:
    int StageCount(String raidId);
};

}
