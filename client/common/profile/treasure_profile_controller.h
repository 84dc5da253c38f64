#pragma once
#include "base/values/event.h"
#include "engine/objects/class_table.h"
#include "framework/injection/dependent.h"

namespace Vantrel { class Time; }

namespace Kestrova::Client {

struct GameResultTreasureBattleArgs;
struct ReceiveTreasureRewardArgs;
struct ResetTreasureBattleTimerArgs;
struct SetTreasureBattlesArgs;
struct SetTreasureInformationArgs;

// Keeps the treasure hunt's part of the profile in step with the treasure service and tells the treasure tab.
class TreasureProfileController : public Object, public IDependent {
public:
    CLASS(TreasureProfileController, Object)
    NEEDS(
        (class ProfileController*) _profileController,
        (class TreasureUser*) _treasureUser,
        (class TreasureParamsList*) _treasureParamsList,
        (Time*) _time,
        (class CardDataListController*) _cardDataListController)

    void OnInjected() override;

    void SetTreasureInformation(Ref<SetTreasureInformationArgs> args);
    void ReceiveTreasureReward(Ref<ReceiveTreasureRewardArgs> args);
    void ResetTreasureBattleTimer(Ref<ResetTreasureBattleTimerArgs> args);
    void SetTreasureBattles(Ref<SetTreasureBattlesArgs> args);
    void GameResultTreasureBattle(Ref<GameResultTreasureBattleArgs> args);

    bool IsHasComander();
    void StartNewTreasure(String treasureId);

    // Make here what a command of the developer panel has made on the server
    void CheaterSetResetBattleTimers(int treasureBattlesTime);
    void CheaterAddTreasureBattle(int sign);
    void CheaterSkipTreasureNoReward();
    void CheaterSkipTreasureWithReward();
    void CheaterAddAmmoTreasure(int ammo);

    Event<> OnSetTreasureInformation;
    Event<Ref<ReceiveTreasureRewardArgs>> OnReceiveTreasureReward;
    Event<Ref<ResetTreasureBattleTimerArgs>> OnResetTreasureBattleTimer;
    Event<> OnUpdateTreasureInformation;
    Event<> OnUpdateTreasureBattleInformation;

private:
    void SetProgress(bool isReward, bool isDone);
};

}
