#include "client/clan/war/hex_info_window.h"
#include "base/log/log.h"
#include "base/text/lower_case.h"
#include "client/clan/war/clan_war_state.h"
#include "client/clan/war/hex_info_reward_panel.h"
#include "client/common/profile/clan_war_hexes.h"
#include "client/common/profile/profile_controller.h"
#include "client/common/profile/profile_data.h"
#include "client/rpc/clan_user/clan_user.h"
#include "client/rpc/clan_user/clan_war.h"
#include "client/rpc/clan_user/membership.h"
#include "client/rpc/client_rpc_controller.h"
#include "client/rpc/server_requests.h"
#include "client/ui/popups/line_text_info_stack.h"
#include "common/clamped.h"
#include "common/strings.h"
#include "engine/ui/canvas.h"

namespace Kestrova::Client {

constexpr float _stepBackFill = 27.5f, _startYSizeBackFill = 31.5f;
constexpr float _minFillSize = 100;  // a shorter bar has its number beside it
constexpr float NumberMargin = 50;
constexpr float OpacityWithoutOwner = 0.5f;

void HexInfoWindow::Init() {
    if (!_maxWidthFill) {
        _maxWidthFill = SizeOf(*imgFill[0]->object).x;
        influencePointsSlider->onChange.Add([this](float) { if (_hexData) ShowChoice(); });
    }
    WindowBehaviour::Init();
}

void HexInfoWindow::OnEnabled() {
    Hear(_profileController->OnUpdateInfluencePoints, [this] { if (isShowing) ShowInfluence(); });
    Hear(_profileController->OnRemoveUserFromClanSuccessfully, &HexInfoWindow::OnRemoveUserFromClanSuccessfully);
    Hear(_clientRpcController->OnLogged, &HexInfoWindow::ForgetChoice);  // the answer may be lost with the line
}

void HexInfoWindow::OnRemoveUserFromClanSuccessfully(Ref<RemoveUserFromClanSuccessfullyArgs>) {
    if (!_war->InClan()) Hide();
}

void HexInfoWindow::Show(Ref<HexPosition> position) {
    if (!_war->InClan()) return _lineTextInfoStack->Tell("str_clan_info_noclan");
    hexPosition = position;
    if (!_war->Map() || !_war->Map()->GetHexDataByHexPosition(position))
        return Log::Error("[HexInfoWindow] в массиве profileData.clanWarHexsData.рexMap   нетячейки {0} , {1}",
                          int(position->x), int(position->y));
    if (!isShowing) {
        ShowWnd();  // what lies in it is awake from then on
        influencePointsSlider->SetValue(0);
    }
    SetHexData();
}

void HexInfoWindow::ShowWnd() {
    _war->InClan() ? WindowBehaviour::ShowWnd() : Hide();
}

void HexInfoWindow::SetHexData() {
    _hexData = _war->Map()->GetHexDataByHexPosition(hexPosition);
    imgIcon->Show(_war->IconOf(*_hexData));
    imgFrame->Show(_war->FrameOf(*_hexData));
    auto type = LowerCase(NameOf(_hexData->hexType));
    txtHexType->text = Strings::Get("str_clan_war_hex_type_" + type);
    txtHexDescription->text = Strings::Get("str_clan_war_hex_description_" + type);
    txtPrice->text = Strings::Get(_hexData->clanIdOwner == _war->OwnClan() ? "str_clan_war_hex_price_others"
                                                                           : "str_clan_war_hex_price");
    txtCountCapture->text = std::to_string(_hexData->captureCost);
    SetHexOwner();
    SetFillClanCapture();
    SetReward();
    btnClaimRewardHex->SetActive(_war->Map()->IsRewardHex(hexPosition));
    ShowInfluence();
}

void HexInfoWindow::SetHexOwner() {
    auto& owner = _hexData->clanIdOwner;
    bool isFree = owner.IsNullOrEmpty();
    imgOwnerColor->color = imgOwnerColorBack->color = isFree ? Color{1, 1, 1, 1} : _war->ColorOf(owner);
    imgOwnerColorBack->color.a = imgFrame->color.a = isFree ? OpacityWithoutOwner : 1;
    imgDashFrame->SetActive(isFree);
    imgOwnerClan->Show(isFree ? nullptr : _war->BadgeOf(owner));
    txtOwnerClan->text = isFree ? Strings::Get("str_clan_war_no_owner_hex") : _war->NameOf(owner);
}

// The clan with the most influence there, leaving one out; of equals the first.
static String GetClan(const HexData& hex, const String& without = nullptr) {
    String strongest;
    int most = 0;
    for (auto& [clanId, points] : hex.invadersClanIds)
        if (clanId != without && points > most) strongest = clanId, most = points;
    return strongest;
}

void HexInfoWindow::SetFillClanCapture() {
    auto& invaders = _hexData->invadersClanIds;
    bool isOwnHere = !invaders.IsNull() && invaders.Get(_war->OwnClan()) >= 1;
    String first = isOwnHere ? _war->OwnClan() : invaders.IsNull() ? nullptr : GetClan(*_hexData);
    String clans[] = {first, first.IsNull() ? nullptr : GetClan(*_hexData, first)};
    SetFillClanCaptureEntry(1, 0);
    for (int i = 0; i < 2; ++i) {
        bool isThere = !clans[i].IsNull();
        imgClanIcon[i]->Show(isThere ? _war->BadgeOf(clans[i]) : nullptr);
        if (isThere) imgFill[i]->color = _war->ColorOf(clans[i]);
        if (isThere || !i) SetFillClanCaptureEntry(i, isThere ? invaders[clans[i]] : 0);
    }
}

// The back is as high as the last bar needs it.
void HexInfoWindow::SetFillClanCaptureEntry(int index, int points) {
    auto& bar = *imgFill[index]->object->rectangle;
    float part = _hexData->captureCost > 0 ? std::min(float(points) / float(_hexData->captureCost), 1.f) : 0;
    float width = _maxWidthFill * part;
    bar.SetSize({width, bar.Size().y});
    auto& count = *txtFillCount[index];
    count.text = std::to_string(points);
    count.object->SetActive(points > 0);
    count.object->rectangle->anchoredPosition.x = width <= _minFillSize ? NumberMargin - width : -NumberMargin;
    auto& back = *imgFillBack->rectangle;
    back.SetSize({back.Size().x, _startYSizeBackFill + _stepBackFill * float(index)});
}

void HexInfoWindow::SetReward() {
    auto type = _hexData->clanIdOwner.IsNullOrEmpty()       ? HexRewardType::ForCapture
                : _hexData->clanIdOwner == _war->OwnClan() ? HexRewardType::ForControl
                                                           : HexRewardType::ForRecapture;
    hexInfoRewardPanel->ShowReward(_war->RewardOf(_hexData->hexType, type), type);
}

int HexInfoWindow::NeededPoints() const {
    auto& invaders = _hexData->invadersClanIds;
    return Clamped(int64_t(_hexData->captureCost) - (invaders.IsNull() ? 0 : invaders.Get(_war->OwnClan())));
}
bool HexInfoWindow::CanCapture() const {
    int needed = NeededPoints();
    return _hexData->clanIdOwner != _war->OwnClan() && needed > 0 && needed <= _war->Influence();
}

int HexInfoWindow::ChosenPoints() const { return int(influencePointsSlider->Value()); }

void HexInfoWindow::ShowInfluence() {
    influencePointsSlider->SetLimits(0, float(_war->Influence()));
    UpdateCaptureSlider();
    ShowChoice();
}

void HexInfoWindow::UpdateCaptureSlider() {
    bool canCapture = CanCapture();
    sliderIPCapture->object->SetActive(canCapture);
    btnCaptureInfo->SetActive(canCapture);
    if (!canCapture) return;
    sliderIPCapture->SetLimits(0, float(_war->Influence()));
    sliderIPCapture->SetValue(float(NeededPoints()));
    txtIPSliderCapture->text = std::to_string(NeededPoints());
    txtIPSliderCapture->SetEnabled(SizeOf(*sliderIPCapture->fill).x > txtIPSliderCapture->PreferredWidth());
}

void HexInfoWindow::ShowChoice() {
    int each = _war->Rules().clanWarPointsForEachInfluence;
    txtCurrentInfluencePoints->text = std::to_string(ChosenPoints());
    txtMaxInfluencePoints->text = Format("/{0}", _war->Influence());
    txtAdditionalVP->text = Format("+{0}", each ? ChosenPoints() / each : 0);

    bool isReward = btnClaimRewardHex->IsActiveSelf(), isCapture = !ChosenPoints() && CanCapture();
    btnCapture->SetActive(!isReward && isCapture);
    btnAdd->SetActive(!isReward && !isCapture);
}

void HexInfoWindow::AddInfluencePointsToHex() {
    if (ChosenPoints() < 1)
        return _lineTextInfoStack->Tell("str_clan_war_add_influence_points");
    _server->Ask("clanUser", "addInfluenceToHex", New<AddInfluenceToHexArgs>(
        hexPosition, _profileController->profileData->serverUserId, _war->OwnClan(), ChosenPoints(),
        New<Callback>("clanUser", "AddInfluenceToHexSuccess"), New<Callback>("clanUser", "AddInfluenceToHexUnsuccess")),
        {Answer(_profileController->OnAddInfluenceToHexSuccess, this, &HexInfoWindow::ForgetChoice),
         Answer(_clanUser->OnAddInfluenceToHexUnsuccess)});
}

// Or one more tap on the same place would spend as much again.
void HexInfoWindow::ForgetChoice() { influencePointsSlider->SetValue(0); }

void HexInfoWindow::CaptureHexClick() {
    influencePointsSlider->SetValue(float(NeededPoints()));
    AddInfluencePointsToHex();
}

void HexInfoWindow::ClaimRewardHex() {
    if (!_war->InClan()) return _lineTextInfoStack->Tell("str_clan_info_noclan");
    _server->Ask("clanUser", "getHexReward", New<GetHexRewardArgs>(
        hexPosition, _profileController->profileData->serverUserId, _war->OwnClan(),
        New<Callback>("clanUser", "ReceiveHexRewardUnsuccess")),
        {Answer(_profileController->OnReceiveHexRewardSuccess), Answer(_clanUser->OnReceiveHexRewardUnsuccess)});
}

void HexInfoWindow::Hide() {
    for (auto& bar : imgFill) bar->object->rectangle->SetSize({0, SizeOf(*bar->object).y});
    WindowBehaviour::Hide();
}

}
