#include "client/clan/buildings/build_donation_window.h"
#include "client/clan/buildings/build_action_button.h"
#include "client/clan/buildings/building_state.h"
#include "client/clan/buildings/clan_build_info_window.h"
#include "client/common/params/parameter_lists.h"
#include "client/common/profile/profile_controller.h"
#include "client/common/profile/profile_data.h"
#include "client/mainmenu/profile/player_profile_window.h"
#include "client/rpc/clan_user/buildings.h"
#include "client/rpc/clan_user/clan_user.h"
#include "client/rpc/client_rpc_controller.h"
#include "client/rpc/server_requests.h"
#include "client/shop/shop_controller.h"
#include "common/strings.h"
#include "engine/ui/canvas.h"
#include "framework/rpc/empty_args.h"
#include "framework/rpc/time.h"

namespace Kestrova::Client {

void BuildDonationWindow::OnWake() {
    BuildUp();
    for (int i = 0; i < iconBuildsList.Count(); ++i)
        iconBuildsList[i]->Get<ButtonClickHandler>()->ButtonPressed.Add([=, this] { _clanBuildInfoWindow->Show(i); });
    auto askAtItsEnd = [this](BuildActionButton& action, const char* reset) {
        action.timer->OnTimerEnd.Add([=, this] { _clientRpcController->Send("clanUser", reset); });
    };
    buildTimer->OnTimerEnd.Add(this, &BuildDonationWindow::CompleteBuilding);
    buildRewardTimer->OnTimerEnd.Add(this, &BuildDonationWindow::EndRewardTimer);
    askAtItsEnd(*btnDonate, "resetClanBuildDonateTimer");
    askAtItsEnd(*btnForceTime, "resetClanBuildForceTimeTimer");
    askAtItsEnd(*btnForceTimeAds, "resetClanBuildForceTimeAdsTimer");
}

void BuildDonationWindow::OnEnabled() {
    auto& profile = *_profileController;
    Hear(profile.OnSetClanBuildDataSuccess, &BuildDonationWindow::Redraw);
    Hear(profile.OnClanBuildDonateSuccess, &BuildDonationWindow::Redraw);
    Hear(profile.OnClanBuildOtherUserDonate, &BuildDonationWindow::AskOrRedraw);
    Hear(profile.OnClanBuildForceTimeSuccess, &BuildDonationWindow::Redraw);
    Hear(profile.OnClanBuildOtherUserForceTime, &BuildDonationWindow::Redraw);
    Hear(profile.OnClanBuildBuildingCompleteSuccess, [this](auto) {
        Redraw();
        _clanBuildInfoWindow->Hide();
    });
    Hear(profile.OnResetClanBuildDonateTimer, &BuildDonationWindow::UpdateDonateButton);
    Hear(profile.OnResetClanBuildForceTimeTimer, &BuildDonationWindow::UpdateForceTimeButton);
    Hear(profile.OnResetClanBuildForceTimeAdsTimer, &BuildDonationWindow::UpdateForceTimeAdsButton);
    Hear(profile.OnGetClanBuildRewardSuccess, &BuildDonationWindow::ShowRewards);
    Hear(profile.OnChangePlayerName, &BuildDonationWindow::Redraw);
    Hear(profile.OnLeaveClanSuccessfully, &BuildDonationWindow::Redraw);
    Hear(profile.OnRemoveUserFromClanSuccessfully, &BuildDonationWindow::Redraw);
    Hear(_clanUser->OnJoinToClanSuccessfullyToOtherUsers, &BuildDonationWindow::Redraw);
}

// When another member completes the price, only the server knows how long the building takes.
bool BuildDonationWindow::IsTimeUnknown() const {
    auto& clan = _profileController->profileData->clanBuildProfile;
    return clan && clan->step == Builds && clan->currentTimeBuilding == 0;
}

void BuildDonationWindow::AskOrRedraw() {
    if (IsTimeUnknown()) _clientRpcController->Send("clanUser", "getClanBuildData");
    else Redraw();
}

void BuildDonationWindow::PreOpen() {
    auto& player = *_profileController->profileData;
    if (!player.InClan()) return ShowParts(false);
    if (player.clanBuildProfile && !IsTimeUnknown()) return Redraw();
    _server->Ask("clanUser", "getClanBuildData", New<EmptyArgs>(),
                 {Answer(_profileController->OnSetClanBuildDataSuccess),
                  Answer(_profileController->OnSetClanBuildDataUnsuccess)});
}

void BuildDonationWindow::PostClose() {
    for (CommonMainMenuTimer* timer : std::initializer_list<CommonMainMenuTimer*>{
             buildTimer, buildRewardTimer, btnDonate->timer, btnForceTime->timer, btnForceTimeAds->timer})
        timer->Stop();
}

Ref<ClanBuildUserDynamicData> BuildDonationWindow::Own() const { return OwnState(*_profileController->profileData); }

Ref<ClanBuildLevelParam> BuildDonationWindow::NextLevel() const {
    auto& clan = *_profileController->profileData->clanBuildProfile;
    auto& buildings = _clanBuildParamsList->clanParamsData->buildsList;
    if (clan.currentBuildIndex >= buildings.Count()) return nullptr;
    auto& levels = buildings[clan.currentBuildIndex]->levels;
    int level = LevelOf(clan, clan.currentBuildIndex);
    return level < levels.Count() ? levels[level] : nullptr;
}

void BuildDonationWindow::ShowParts(bool isInClan) {
    pnlNotClanMessage->SetActive(!isInClan);
    pnlCommonContainer->object->SetActive(isInClan);
    if (!isInClan) _clanBuildInfoWindow->Hide();
}

void BuildDonationWindow::Redraw() {
    auto& player = *_profileController->profileData;
    if (!player.InClan() || !player.clanBuildProfile) return;
    ShowParts(true);
    for (int i = 0; i < iconBuildsList.Count(); ++i) iconBuildsList[i]->SetLevel(LevelOf(*player.clanBuildProfile, i));
    ShowRewards();
    ShowCurrentBuilding();
}

void BuildDonationWindow::ShowCurrentBuilding() {
    auto& clan = *_profileController->profileData->clanBuildProfile;
    auto next = NextLevel();
    int current = clan.currentBuildIndex;
    bool isDonating = next && clan.step == CollectsAmmo, isBuilding = next && clan.step == Builds;
    pnlMaxLevelInfo->SetActive(!next);
    pnlTopList->SetActive(bool(next));
    pnlButtons->SetActive(isDonating || isBuilding);
    pnlProgressBar->SetActive(isDonating);
    pnlBuildTimer->SetActive(isBuilding);
    buildSelection->SetActive(bool(next));
    btnDonate->object->SetActive(isDonating);
    btnForceTime->object->SetActive(isBuilding);
    btnForceTimeAds->object->SetActive(isBuilding);
    pnlBuildsExtra->SetActive(current > 0 || LevelOf(clan, 0) > 0);
    // The countdown hangs below its building, in the way of those in the second row.
    pnlOffsetBuildsExtra->SetLocalPosition({0, isBuilding && current == 0 ? -21.f : 0.f, 0});
    if (!next) return;

    // The last one stands for a building of a later version.
    auto* icon = iconBuildsList[std::min(current, iconBuildsList.Count() - 1)]->object;
    Layout::Rebuild(*icon->Parent());
    buildSelection->SetParent(icon->Parent());
    buildSelection->SetLocalPosition(icon->LocalPosition());
    buildSelection->SetOrder(0);
    if (isDonating) {
        buildTimer->Stop();
        progressText->text = Format("{0}/{1}", clan.currentDonation, next->upgradePrice);
        progressImg->fill = next->upgradePrice < 1 ? 0 : float(clan.currentDonation) / next->upgradePrice;
        UpdateDonateButton();
    } else if (isBuilding) {
        pnlBuildTimer->SetParent(icon);
        pnlBuildTimer->SetLocalPosition({0, -78, 0});
        buildTimer->StartTimer(clan.currentTimeBuilding);
        UpdateForceTimeButton();
        UpdateForceTimeAdsButton();
    }
    ShowMembers();
}

void BuildDonationWindow::ShowMembers() {
    auto& player = *_profileController->profileData;
    auto deeds = OrEmpty(player.clanBuildProfile->usersClanBuildData);
    std::vector<Ref<MemberBuildData>> members;
    for (auto& member : OrEmpty(player.clan->membersData)) {
        auto& line = *members.emplace_back(New<MemberBuildData>());
        line.name = member->playerName;
        line.nameColor = _playerProfileWindow->NameColor(member->playerNameMode);
        line.memberType = member->clanMemberType;
        if (auto deed = deeds.Get(member->userId)) {
            line.donate = deed->donationSum;
            line.forceTime = deed->donationTime;
        }
    }
    auto sortBy = [&](auto value) {
        std::ranges::stable_sort(members, {}, [=](auto& member) { return (*member).*value; });
        std::ranges::reverse(members);
    };
    auto deed = BuildDonationListElement::None;
    if (player.clanBuildProfile->step == CollectsAmmo) {
        deed = BuildDonationListElement::Donation;
        sortBy(&MemberBuildData::donate);
    } else if (player.clanBuildProfile->step == Builds) {
        deed = BuildDonationListElement::ForceTime;
        sortBy(&MemberBuildData::forceTime);
    }
    int place = 0;
    _slotsPlayersList.Show(*slotSample, List(members), [](auto&) {},
                           [&](auto& row, const MemberBuildData& member) { row.Show(place++, member, deed); });
    FitMembers();
}

// The list of members has the room that the rest leaves.
void BuildDonationWindow::FitMembers() {
    float height = SizeOf(*pnlCommonContainer->object).y - pnlCommonContainer->top - pnlCommonContainer->bottom;
    for (auto* panel : pnlCommonContainer->object->ChildList())
        if (panel != pnlTopList && panel->IsActiveSelf()) height -= SizeOf(*panel).y + pnlCommonContainer->spacing;
    pnlTopList->rectangle->SetSize({SizeOf(*pnlTopList).x, height});
}

// The mark of each building whose reward waits, and when the next one will
void BuildDonationWindow::ShowRewards() {
    auto& player = *_profileController->profileData;
    if (!player.clanBuildProfile) return;
    auto times = OrEmpty(Own()->rewardBuildDailyTime);
    int64_t next = 0;
    for (int i = 0; i < iconBuildsList.Count(); ++i) {
        bool isBuilt = i < times.Count() && LevelOf(*player.clanBuildProfile, i) > 0;
        bool isReady = isBuilt && _time->Until(times[i]) < TimeSpan::FromSeconds(1);  // no countdown begins at 0
        iconBuildsList[i]->SetReward(isReady);
        if (isBuilt && !isReady && (!next || times[i] < next)) next = times[i];
    }
    buildRewardTimer->object->SetActive(next > 0);
    if (next) buildRewardTimer->StartTimer(next);
    else buildRewardTimer->Stop();
}

void BuildDonationWindow::EndRewardTimer() {
    ShowRewards();
    _profileController->UpdateClanBuildMark();
}

void BuildDonationWindow::CompleteBuilding() {
    auto& clan = _profileController->profileData->clanBuildProfile;
    if (clan && clan->step != CollectsAmmo)
        _clientRpcController->Send("clanUser", "setClanBuildDonateBuildingComplete");
}

void BuildDonationWindow::UpdateDonateButton() {
    auto next = NextLevel();
    if (!next) return;
    auto own = Own();
    btnDonate->SetLimit(own->donatePerDayCount, OrEmpty(next->donateList).Count(), own->donatePerDayTime);
    btnDonate->priceText->text = std::to_string(DonationPrice());
}

static String WithTimeSaved(int64_t seconds) {
    auto part = [](int64_t number, const char* unit, int digits) -> std::string {
        if (number < 1) return "";
        auto text = std::to_string(number);
        return std::string(std::max(digits - int(text.size()), 0), '0') + text +
               Strings::Get(Format("str_buy_loot_time_{0}_format", unit));
    };
    return Strings::Get("str_clan_build_btn_force_time") + " " + part(seconds / 3600 % 24, "total", 1) +
           part(seconds / 60 % 60, "min", 2) + part(seconds % 60, "sec", 2);
}

void BuildDonationWindow::UpdateForceTimeButton() {
    auto next = NextLevel();
    if (!next) return;
    auto own = Own();
    btnForceTime->SetLimit(own->forceTimePerDayCount, 1, own->forceTimePerDayTime);
    btnForceTime->priceText->text = std::to_string(next->forceTimePrice);
    btnForceTime->whatText->text = WithTimeSaved(next->forceTime);
}

void BuildDonationWindow::UpdateForceTimeAdsButton() {
    auto next = NextLevel();
    if (!next) return;
    auto own = Own();
    btnForceTimeAds->SetLimit(own->forceTimeAdsPerDayCount, 1, own->forceTimeAdsPerDayTime);
    btnForceTimeAds->whatText->text = WithTimeSaved(next->forceTimeAds);
}

// Each further donation of a day costs more.
int BuildDonationWindow::DonationPrice() const {
    auto prices = OrEmpty(NextLevel()->donateList);
    return prices.IsEmpty() ? 0 : prices[std::clamp(Own()->donatePerDayCount, 0, prices.Count() - 1)];
}

void BuildDonationWindow::Donate() {
    if (!NextLevel() || !_shopController->HasAmmo(DonationPrice(), true)) return;
    _server->Ask("clanUser", "tryClanBuildDonate", New<EmptyArgs>(),
                 {Answer(_profileController->OnClanBuildDonateSuccess),
                  Answer(_profileController->OnClanBuildDonateUnsuccess)});
}

void BuildDonationWindow::ForceTime() {
    auto next = NextLevel();
    if (!next) return;
    if (!_shopController->HasDogTags(next->forceTimePrice)) return;
    _server->Ask("clanUser", "tryClanBuildForceTime", New<EmptyArgs>(),
                 {Answer(_profileController->OnClanBuildForceTimeSuccess),
                  Answer(_profileController->OnClanBuildForceTimeUnsuccess)});
}

void BuildDonationWindow::ForceTimeAds() {
    _adsController->ShowAdClanBuildForceTime({this, &BuildDonationWindow::HandleShowResult});
}

void BuildDonationWindow::HandleShowResult(AdsController::AdsShowResult result) {
    if (!AdsController::IsRewarded(result, "HandleShowResult")) return;
    auto& clan = _profileController->profileData->clanBuildProfile;
    if (clan && clan->step == Builds) _clientRpcController->Send("clanUser", "tryClanBuildForceTimeAds");
    _adsController->SetAdsRewardGetRepeat();
}

}
