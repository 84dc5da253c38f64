#pragma once
#include "client/clan/battles/member_clan_battle_item.h"
#include "client/mainmenu/tabs/battle_page.h"
#include "client/ui/row_list.h"

namespace Vantrel { class Time; }

namespace Kestrova::Client {

struct ReceiveClanWarEndRewardToBattleArgs;
struct SetClanWarDataToBattleUnsuccessArgs;
struct UpdateClanBattleDataArgs;

// The clan's battles, a page of the battle screen. They bring the influence that the clan war is fought with, so they are
// only open while a war runs.
class ClanBattleTab : public BattlePage {
public:
    CLASS(ClanBattleTab, BattlePage)
    NEEDS(
        (class BattlePointsRewardList*) _battlePointsRewardList,
        (class ClanUser*) _clanUser,
        (class ClanWarParamsList*) _clanWarParamsList,
        (class ClientRpcController*) _clientRpcController,
        (class ServerRequests*) _server,
        (Time*) _time,
        (class TriggerSystem*) _triggerSystem,
        (Reference<class CardCraftingWindow>) _cardCraftingWindow,
        (Reference<class ClanBattleDeckWindow>) _clanBattleDeckWindow,
        (Reference<class GuideWindow>) _guideWindow,
        (Reference<class PanelClanTabs>) _panelClanTabs,
        (Reference<class PlayerProfileWindow>) _playerProfileWindow,
        (Reference<class SearchMatchScreen>) _searchMatchScreen)
    FIELDS(
        (Link<Text>) clanName,
        (Link<Image>) clanBadge,
        (Link<Text>) influencePoints,
        (Link<MemberClanBattleItem>) member,
        (Link<SceneObject>) pnlMembers,
        (Link<SceneObject>) pnlStartClanWar,  // in their place while no war runs
        (Link<Text>) clanBattleTittle,
        (Link<SceneObject>) joinClanBtn,
        (Link<SceneObject>) pnlClanUnlock,    // or while clans are still locked
        (Link<Text>) clanUnlockTitle,
        (Link<Text>) clanUnlockDescription,
        (Link<SceneObject>) pnlBottom,        // what only a clan's member needs
        (Link<ShopTimer>) timerStartClanWar,
        (Link<ShopTimer>) timerEndClanWar)
    CALLS(OnPlayBtn, OnDeckBtn, OnJoinClanBtn, OnShowGuideBtn, OnShowClanWarMapBtn)

    ClanBattleTab() : BattlePage("unlock_clan_war") {}

    void OnPlayBtn();
    void OnDeckBtn();
    void OnJoinClanBtn();
    void OnShowGuideBtn();
    void OnShowClanWarMapBtn();
    void OnClanMemberClick(Ref<PlayerUserData> member);

    void OnEnabled() override;
    void OnBegin() override { OfferCrafting(); }

protected:
    void Open() override;
    void Close() override;

private:
    enum State { Unknown, NoClan, NotRunning, Running };

    bool InClan() const;
    bool MayPlay() const { return _state == Running || _state == Unknown; }  // as far as he knows

    void GetClanWarData();
    void Show(State state);
    void ShowNoClan();
    void ShowNotRunning();
    void ShowRunning();
    void ShowOwnBattles();
    void ShowMembers();

    void CheckWarState();
    void CheckStart();
    void CheckEnd();
    void EndWar();
    void HideDeck();

    void OfferCrafting();
    void OnSetClanWarData();
    void OnNoClanWarData(Ref<SetClanWarDataToBattleUnsuccessArgs> args);
    void OnUpdateClanBattleData(Ref<UpdateClanBattleDataArgs> args);
    void OnReceiveEndReward(Ref<ReceiveClanWarEndRewardToBattleArgs> args);
    MemberClanBattleItem* RowOf(const String& userId);

    bool IsOpenForPlay();  // or he hears why not
    void Seek();

    RowList<MemberClanBattleItem> _clanBattleUserItem;
    State _state = Unknown;
    bool _allowUpdateBattleData = true;
};

}
