#pragma once
#include "client/ui/window_behaviour.h"
#include "common/data/clan_war.h"
#include "engine/ui/image.h"
#include "engine/ui/slider.h"
#include "engine/ui/text.h"

namespace Kestrova::Client {

class HexInfoRewardPanel;

// All about one hex of the clan war: whose it is, who attacks it, what it brings. Here the player spends his influence
// on it, or takes what waits for him.
class HexInfoWindow : public WindowBehaviour {
public:
    CLASS(HexInfoWindow, WindowBehaviour)
    NEEDS(
        (class ClanUser*) _clanUser,
        (class ClanWarState*) _war,
        (class ClientRpcController*) _clientRpcController,
        (class ProfileController*) _profileController,
        (class ServerRequests*) _server,
        (Reference<class LineTextInfoStack>) _lineTextInfoStack)
    FIELDS(
        (Link<Image>) imgIcon,
        (Link<Image>) imgFrame,
        (Link<SceneObject>) imgDashFrame,           // of a hex without an owner
        (Link<Image>) imgOwnerColor,
        (Link<Image>) imgOwnerColorBack,
        (Link<Image>) imgOwnerClan,
        (Link<Text>) txtOwnerClan,
        (Link<Text>) txtHexType,
        (Link<Text>) txtHexDescription,
        (Link<Text>) txtPrice,                      // who would have to pay it
        (Link<Text>) txtCountCapture,
        (List<Link<Image>>) imgFill,                // the two clans that have put the most into it
        (List<Link<Text>>) txtFillCount,
        (List<Link<Image>>) imgClanIcon,
        (Link<SceneObject>) imgFillBack,
        (Link<HexInfoRewardPanel>) hexInfoRewardPanel,
        (Link<Slider>) influencePointsSlider,
        (Link<Text>) txtCurrentInfluencePoints,
        (Link<Text>) txtMaxInfluencePoints,
        (Link<Text>) txtAdditionalVP,
        (Link<Slider>) sliderIPCapture,             // marks what it takes
        (Link<Text>) txtIPSliderCapture,
        (Link<SceneObject>) btnCaptureInfo,
        (Link<SceneObject>) btnAdd,
        (Link<SceneObject>) btnCapture,
        (Link<SceneObject>) btnClaimRewardHex)
    CALLS(AddInfluencePointsToHex, CaptureHexClick, ClaimRewardHex)

    Ref<HexPosition> hexPosition;  // that is shown

    using WindowBehaviour::Show;
    void Show(Ref<HexPosition> position);
    void SetHexData();          // as the profile has it now
    void Hide() override;
    void ShowWnd() override;  // also comes with a new profile

    void Init() override;
    void OnEnabled() override;

private:
    void AddInfluencePointsToHex();
    void ForgetChoice();
    void CaptureHexClick();
    void ClaimRewardHex();
    void OnRemoveUserFromClanSuccessfully(Ref<struct RemoveUserFromClanSuccessfullyArgs> args);
    void SetHexOwner();
    void SetFillClanCapture();
    void SetFillClanCaptureEntry(int index, int points);
    void SetReward();
    void ShowInfluence();  // that he has
    void UpdateCaptureSlider();
    void ShowChoice();
    int ChosenPoints() const;  // on the slider
    int NeededPoints() const;  // for the player's clan to take it
    bool CanCapture() const;  // with what he has

    Ref<HexData> _hexData;
    float _maxWidthFill = 0;
};

}
