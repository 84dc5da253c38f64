#pragma once
#include "base/values/map.h"
#include "client/mainmenu/tabs/battle_page.h"
#include "common/data/treasure.h"

namespace Kestrova::Client {

class PanelTreasureInfoIcon;
class TreasureItem;
struct ReceiveTreasureRewardArgs;

// The treasure hunt, a page of the battle screen. Battles bring the ammo that opens one treasure after the other; once
// through all of them, the player gets a star, and they ask for more.
class TreasureTab : public BattlePage {
public:
    CLASS(TreasureTab, BattlePage)
    NEEDS(
        (class ClientRpcController*) _clientRpcController,
        (class Profile*) _profile,
        (class ServerRequests*) _server,
        (class TreasureParamsList*) _treasureParamsList,
        (class TreasureProfileController*) _treasureProfileController,
        (class TriggerSystem*) _triggerSystem,
        (Reference<class BuyCrateWindow>) _buyCrateWindow,
        (Reference<class GuideWindow>) _guideWindow,
        (Reference<class OpenCrateWindow>) _openCrateWindow,
        (Reference<class TreasureDeckWindow>) _treasureDeckWindow)
    FIELDS(
        (Link<TreasureItem>) treasure,               // each one gets a copy of both
        (Link<PanelTreasureInfoIcon>) treasureIcon,  // in the order of play
        (List<Link<SceneObject>>) stars,
        (Link<SceneObject>) allFound)
    CALLS(TryPlay, OpenDeck, ShowGuide, GetChestRewardInfo)

    TreasureTab() : BattlePage("unlock_treasure") {}

    void TryPlay();
    void OpenDeck();
    void ShowGuide();
    void GetChestRewardInfo();  // what such a chest can hold

    void OnEnabled() override;

protected:
    void Open() override;
    void Close() override;
    CardInfo::Nation FightingNation() const override;
    void OpenShop() override;

private:
    TreasureProfile& Hunt() const;
    const TreasureParams& Rules() const;
    bool IsDone() const;  // no more stars to be had
    int Price() const;

    void OnSetTreasureInformation();
    void GenerateTreasure();
    void SetTreasureStageState();
    void ShowTreasure(TreasureItem& item, PanelTreasureInfoIcon& icon);
    void SetBattles();
    void EndResetTreasureBattle();
    void OnGetTreasureReward(String treasureId);
    void OnReceiveTreasureReward(Ref<ReceiveTreasureRewardArgs> args);

    Map<String, TreasureItem*> _treasuresItem;  // by id, in the order of play
    std::vector<PanelTreasureInfoIcon*> _icons;
};

}
