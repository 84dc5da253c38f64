#pragma once
#include "base/values/map.h"
#include "client/rpc/clan_user/clan_war.h"
#include "client/mainmenu/tabs/menu_page.h"
#include "engine/ui/group_fader.h"
#include "engine/ui/image.h"
#include "engine/ui/text.h"

namespace Kestrova::Client {

class ClanWarRatingCapturePanel;
class ClanWarZoom;
class ClansInfoInClanWarPanel;
class HexContainerPanel;
class HexItem;
class ShopTimer;
struct RemoveUserFromClanSuccessfullyArgs;

// The map on which six clans fight for hexes, a section of the clan screen. A war is counted down to; while it goes on,
// the map asks every now and then how it stands.
class ClanWarWindow : public MenuPage {
public:
    CLASS(ClanWarWindow, MenuPage)
    NEEDS(
        (class AnalyticsController*) _analyticsController,
        (class ClanUser*) _clanUser,
        (class ClanWarState*) _war,
        (class ClientRpcController*) _clientRpcController,
        (class ServerRequests*) _server,
        (Reference<class HexInfoWindow>) _hexInfoWindow,
        (Reference<class LineTextInfoStack>) _lineTextInfoStack,
        (Reference<class ReferencesContainers>) _referencesContainers)
    FIELDS(
        (Link<HexItem>) hexItem,              // each hex is a copy
        (Link<ClanWarZoom>) zoom,
        (Link<ShopTimer>) timerStartClanWar,
        (Link<ShopTimer>) endClanWarTimer,
        (Link<ShopTimer>) endClanWarDay,
        (Link<SceneObject>) pnlStartWarTimer,
        (Link<SceneObject>) pnlEndWarTimer,   // with the day's
        (Link<SceneObject>) pnlZoomButtons,
        (Link<SceneObject>) header,           // about the player's clan
        (Link<SceneObject>) pnlNoClanInfo,
        (Link<Image>) imgMyClanIcon,
        (Link<Image>) imgMyClanColor,
        (Link<Text>) imgMyClanName,
        (Link<Text>) txtInfluencePoints,
        (Link<ClansInfoInClanWarPanel>) clansInfoInClanWarPanel,
        (Link<ClanWarRatingCapturePanel>) clanWarRatingCapturePanel,
        (Link<GroupFader>) fieldHex,
        (Link<GroupFader>) memberInfo)

    ClanWarWindow() : MenuPage("unlock_clan_war") {}

    HexItem* ItemAt(const Ref<HexPosition>& at);  // none outside the map

    void OnWake() override;
    void OnEnabled() override;
    void OnBegin() override;

protected:
    void Open() override;
    void ComeNear() override;
    void Close() override;

private:
    void SetInClanState(bool isInClan);
    void SetWaitingForStartWar(bool isWaiting);
    void ShowWarTimers(bool isGoingOn);
    void TrySetClanWarInfo();

    // The hexes, in clan_war_field.cpp
    void TrySetClanWarField();
    void CleanClanWarField();  // the war is over, or not his any more
    void GiveBackHexes();

    void StartTimerStartWar(int64_t timeStartClanWar);
    void GetClanWarData();
    void EndClanWar();
    void EndClanWarDay();
    void StopAll();
    void StopUpdate();
    Routine UpdateClanWarState();

    void OnSetClanWarState(Ref<SetClanWarStateArgs> args);
    void OnSetClanWarFieldState();
    void OnSetTimeStartClanWar(int64_t timeStartClanWar);
    void OnEndClanWarDay(Ref<EndClanWarDayArgs> args);
    void OnReceiveClanWarEndReward(Ref<ReceiveClanWarEndRewardArgs> args);
    void OnRemoveUserFromClanSuccessfully(Ref<RemoveUserFromClanSuccessfullyArgs> args);
    void CloseHexInfo();

    void OnHexClick(Ref<HexPosition> position);
    bool IsCanCaptureHex(const HexPosition& position) const;
    void OnReceiveHexData(Ref<ReceiveHexDataArgs> args);
    void OnAddInfluenceToHexSuccess(Ref<AddInfluenceToHexSuccessArgs> args);
    void OnReceiveHexRewardUnsuccess(Ref<ReceiveHexRewardUnsuccessArgs> args);
    void RefreshHexInfo();

    std::vector<HexContainerPanel*> _hexsContainerPanel;
    Map<HexPosition, HexItem*> _hexsItems;
    bool _firstTimeAfterWarEnd = true;  // the player's base has still to be shown
    Ref<HexPosition> _choosenHex;
    RoutineHandle _updateClanWarState = 0;
};

}
