#pragma once
#include "client/ads/ads_controller.h"
#include "client/clan/buildings/build_donation_icon_element.h"
#include "client/clan/buildings/build_donation_list_element.h"
#include "client/ui/open_close_screen.h"
#include "client/ui/row_list.h"
#include "common/data/clan_building.h"
#include "engine/ui/layout.h"

namespace Vantrel { class Time; }

namespace Kestrova::Client {

class BuildActionButton;
class ShopTimer;
struct ClanBuildUserDynamicData;

// The clan's buildings, which its members raise one at a time. First they pay for the next level in ammo; then it takes
// its time, which they can shorten for dog tags or by advertisements.
class BuildDonationWindow : public BaseBehaviour, public IOpenCloseScreen {
public:
    CLASS(BuildDonationWindow, BaseBehaviour)
    NEEDS(
        (class ClanBuildParamsList*) _clanBuildParamsList,
        (class ClanUser*) _clanUser,
        (ClientRpcController*) _clientRpcController,
        (ProfileController*) _profileController,
        (class ServerRequests*) _server,
        (Time*) _time,
        (Reference<AdsController>) _adsController,
        (Reference<class ClanBuildInfoWindow>) _clanBuildInfoWindow,
        (Reference<class PlayerProfileWindow>) _playerProfileWindow,
        (Reference<class ShopController>) _shopController)
    FIELDS(
        (List<Link<BuildDonationIconElement>>) iconBuildsList,  // in the order in which they are built
        (Link<SceneObject>) buildSelection,                     // behind the one under way

        // One below the other. The list of members takes the room that the others leave.
        (Link<Column>) pnlCommonContainer,
        (Link<SceneObject>) pnlBuildsExtra,  // all but the first, as soon as that one stands
        (Link<SceneObject>) pnlOffsetBuildsExtra,
        (Link<SceneObject>) pnlProgressBar,
        (Link<SceneObject>) pnlTopList,
        (Link<SceneObject>) pnlButtons,
        (Link<SceneObject>) pnlMaxLevelInfo,    // in place of the members and the buttons
        (Link<SceneObject>) pnlNotClanMessage,  // in place of all

        (Link<Image>) progressImg,
        (Link<Text>) progressText,
        (Link<SceneObject>) pnlBuildTimer,  // on the building under way
        (Link<ShopTimer>) buildTimer,
        (Link<ShopTimer>) buildRewardTimer,

        (Link<BuildActionButton>) btnDonate,
        (Link<BuildActionButton>) btnForceTime,
        (Link<BuildActionButton>) btnForceTimeAds,
        (Link<BuildDonationListElement>) slotSample)
    CALLS(Donate, ForceTime, ForceTimeAds)

    void PreOpen() override;
    void PostClose() override;

    void Donate();
    void ForceTime();
    void ForceTimeAds();

    void OnWake() override;
    void OnEnabled() override;
    void OnFrame() override { FitMembers(); }  // the phone may be unfolded

private:
    bool IsTimeUnknown() const;
    void AskOrRedraw();
    void Redraw();
    void ShowParts(bool isInClan);
    void ShowCurrentBuilding();
    void ShowMembers();
    void FitMembers();
    void ShowRewards();
    void EndRewardTimer();
    void CompleteBuilding();
    void HandleShowResult(AdsController::AdsShowResult result);

    void UpdateDonateButton();
    void UpdateForceTimeButton();
    void UpdateForceTimeAdsButton();

    Ref<ClanBuildUserDynamicData> Own() const;
    Ref<ClanBuildLevelParam> NextLevel() const;  // of the building under way; none when it has the highest
    int DonationPrice() const;

    RowList<BuildDonationListElement> _slotsPlayersList;
};

}
