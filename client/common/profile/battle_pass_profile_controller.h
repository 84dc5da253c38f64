#pragma once
#include "base/values/event.h"
#include "engine/objects/class_table.h"
#include "framework/injection/dependent.h"

namespace Kestrova::Client {

struct BattlePassStartSeasonArgs;
struct BuyNextLevelDoneArgs;
struct GetBattlePassRewardDoneArgs;
struct GetBattlePassSeasonTimeArgs;
struct SetBattlePassInformationArgs;

// Keeps the player's battle pass: the season of the progress so far and the season that runs on the server,
// the level that the medals reach, and what is still to be taken.
class BattlePassProfileController : public Object, public IDependent {
public:
    CLASS(BattlePassProfileController, Object)
    NEEDS(
        (class ProfileController*) _profileController,
        (class BattlePassUser*) _battlePassUser,
        (class BattlePassRewardsList*) _battlePassRewardsList,
        (class ClientRpcController*) _clientRpcController,
        (class GlobalController*) _globalController,
        (class ExpForLevelList*) _expForLevelList,
        (class MenuParamsListController*) _menuParamsListController)

    int Season = -1;  // of the player's progress; stays when the server's season ends, so that rewards can be taken
    String SeasonHashId = "";
    int GlobalSeason = -1;  // -1 while no season runs
    String GlobalSeasonHashId = "";

    void OnInjected() override;

    // What the server tells
    void SetBattlePassInformation(Ref<SetBattlePassInformationArgs> args);
    void BattlePassStartSeason(Ref<BattlePassStartSeasonArgs> args);
    void BattlePassStopSeason();

    // Requests and their answers
    void GetBattlePassReward(int slot, bool isFree);
    void GetBattlePassRewardDone(Ref<GetBattlePassRewardDoneArgs> args);
    void BuyNextLevelDone(Ref<BuyNextLevelDoneArgs> args);
    void GetBattlePassSeasonTime();
    void SendCheckBattlePassSeason();
    void CheckBattlePassStartSeason() { OnCheckBattlePassStartSeason(); }

    int GetCurrentLevel(bool isWithTrophy);
    bool IsSeasonActive() { return GlobalSeason != -1; }
    bool IsExistUncollectedReward();
    bool IsNeedActive(int playerLevel);  // counted from 1; -1 works it out from the experience
    bool IsActiveUi(int playerLevel);
    bool CheckShowOtherWindow(int slotNumber, bool isFree);

    Event<> OnSetBattlePassInformation;
    Event<Ref<BattlePassStartSeasonArgs>> OnBattlePassStartSeason;
    Event<> OnBattlePassStopSeason;
    Event<Ref<GetBattlePassRewardDoneArgs>> OnGetBattlePassRewardDone;
    Event<> OnBuyNextLevelDone;
    Event<Ref<GetBattlePassSeasonTimeArgs>> OnGetBattlePassSeasonTime;
    Event<int> OnCheckOfferBattlePass;
    Event<> OnCheckBattlePassStartSeason;

private:
    void ReceiveSeasonTime(Ref<GetBattlePassSeasonTimeArgs> args);
};

}
