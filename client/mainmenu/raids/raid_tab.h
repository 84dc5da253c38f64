#pragma once
#include "client/mainmenu/tabs/battle_page.h"
#include "client/ui/row_list.h"
#include "common/data/raid.h"

namespace Engine { class Image; }

namespace Kestrova::Client {

class PanelTreasureInfoIcon;
class RaidItem;
struct ReceiveRaidFinalRewardArgs;
struct ReceiveRaidStageRewardArgs;

// The raids, a page of the battle screen. One follows the other, each with a rule for its deck: its stages bring cards,
// and the last of them the raid's chest, without which it doesn't go on.
class RaidTab : public BattlePage {
public:
    CLASS(RaidTab, BattlePage)
    NEEDS(
        (class ClientRpcController*) _clientRpcController,
        (class Profile*) _profile,
        (class RaidParamsList*) _raidParamsList,
        (class RaidProfileController*) _raidProfileController,
        (class ServerRequests*) _server,
        (class TriggerSystem*) _triggerSystem,
        (Reference<class BuyCrateWindow>) _buyCrateWindow,
        (Reference<class GuideWindow>) _guideWindow,
        (Reference<class OpenCrateWindow>) _openCrateWindow,
        (Reference<class RaidDeckWindow>) _raidDeckWindow)
    FIELDS(
        (Link<RaidItem>) raidItem,                              // the sample of all stages; only that to be won shows
        (Link<Image>) raidPicture,
        (Link<Text>) stageCounter,
        (Link<Image>) stageProgress,
        (Link<SceneObject>) allDone,                            // in place of a stage, after the last raid
        (Link<SceneObject>) chestButton,                       // grows in the middle once it can be taken
        (List<Link<PanelTreasureInfoIcon>>) treasureInfoIcons)  // by stage
    CALLS(TryPlay, OpenDeck, GetRaidFinalReward, ShowGuide)

    RaidTab() : BattlePage("unlock_raid") {}

    void TryPlay();
    void OpenDeck();
    void GetRaidFinalReward();  // or what it can hold
    void ShowGuide();

    void OnWake() override;
    void OnEnabled() override;

protected:
    void Open() override;
    void Close() override { HideReset(); }
    CardInfo::Nation FightingNation() const override;

private:
    RaidProfile& Raid() const;
    const RaidParams& Rules() const;
    bool HasLastRaid() const;    // been won
    bool AreAllDone() const;     // with the last chest taken
    int StageCount(String raidId) const;
    int Price() const;

    void Refresh();
    void SetBattles();
    void UpdateRaidState();
    void SetRaidState(bool hasReward, String raidId);
    void PlaceChest(bool isReady);
    void SetRaidStageState(bool markAllCompleted);
    void EnablePlay(bool isEnabled);
    void CheckRaidStageReward();
    void EndResetRaidBattle();
    void OnReceiveRaidStageReward(Ref<ReceiveRaidStageRewardArgs> args);
    void OnReceiveRaidFinalReward(Ref<ReceiveRaidFinalRewardArgs> args);

    RowList<RaidItem> _raidsItem;  // by stage
    Vector3 _chestStartPos;
    bool _chestIsReady = false;
};

}
