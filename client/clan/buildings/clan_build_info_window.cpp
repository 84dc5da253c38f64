#include "client/clan/buildings/clan_build_info_window.h"
#include "client/clan/buildings/building_state.h"
#include "client/common/params/parameter_lists.h"
#include "client/common/params/reward_lists.h"
#include "client/common/profile/profile_controller.h"
#include "client/common/profile/profile_data.h"
#include "client/mainmenu/crates/open_crate_window.h"
#include "client/mainmenu/menu_unlocks.h"
#include "client/rpc/clan_user/buildings.h"
#include "client/rpc/server_requests.h"
#include "client/ui/button_click_handler.h"
#include "client/ui/menu_timers.h"
#include "common/strings.h"
#include "framework/rpc/time.h"

namespace Kestrova::Client {

void ClanBuildInfoWindow::OnWake() {
    WindowBehaviour::OnWake();
    cooldownTimer->OnTimerEnd.Add([this] { ShowClaim(); });
}

// Another member may pay the last of the price.
void ClanBuildInfoWindow::OnEnabled() {
    Hear(_profileController->OnClanBuildOtherUserDonate, [this](auto) { if (isShowing) ShowClaim(); });
}

void ClanBuildInfoWindow::Show(int buildIndex) {
    _buildIndex = buildIndex;
    if (_profileController->profileData->clanBuildProfile) WindowBehaviour::Show();
}

void ClanBuildInfoWindow::ShowWnd() {
    auto& clan = _profileController->profileData->clanBuildProfile;
    if (!clan) return Hide();  // he has no clan any more
    SetRootActive(true);
    _isBuildComplete = LevelOf(*clan, _buildIndex) > 0;
    _buildLevel = std::max(LevelOf(*clan, _buildIndex) - 1, 0);
    txtName->text = Strings::Get(Format("str_clan_build_info_build_name_{0}", _buildIndex + 1));
    txtLevel->text = Strings::Get("str_clan_build_info_level") + std::to_string(_buildLevel + 1);
    iconBuild->picture = sprIconBuildList[_buildIndex];
    iconBuild->material = _isBuildComplete ? nullptr : notActiveMaterial;

    // Influence is for the clan war, which may still be closed to the player.
    auto war = _levelRewardParamsList->GetById("unlock_clan_war");
    bool isWarClosed = war && _menuUnlocks->Level() < war->level;
    txtDescription->object->SetActive(isWarClosed);
    txtInfluenceDescription->object->SetActive(isWarClosed);
    txtDescriptionOnly->object->SetActive(!isWarClosed);
    if (isWarClosed)
        txtInfluenceDescription->text = Strings::Get("str_clan_build_info_build_influence_description", war->level);
    txtDescription->text = txtDescriptionOnly->text =
        Strings::Get(Format("str_clan_build_info_build_description_{0}", _buildIndex + 1));
    ShowRewards();
    ShowClaim();
    WindowBehaviour::ShowWnd();
}

// Without cards of a rarity that this client doesn't know.
static ClanBuildInfoRewardElement::Rewards RewardsOf(const Ref<ClanBuildReward>& reward) {
    ClanBuildInfoRewardElement::Rewards rewards;
    if (!reward) return rewards;
    for (auto& [name, count] : OrEmpty(reward->rewardCardsDrop))
        if (CardInfo::CardRarity rarity; count > 0 && TryParse(name, rarity)) rewards.Add(name, count);
    return rewards;
}

// Every building brings 20 points of influence more than its table says.
static ClanBuildInfoRewardElement::Rewards DailyRewardsOf(const Ref<ClanBuildReward>& reward) {
    ClanBuildInfoRewardElement::Rewards rewards;
    if (reward && reward->clanWarPoints > 0) rewards.Add("clanWarPoints", reward->clanWarPoints + 20);
    for (auto& [rarity, count] : RewardsOf(reward)) rewards.Add(rarity, count);
    return rewards;
}

void ClanBuildInfoWindow::ShowRewards() {
    auto& buildings = _clanBuildParamsList->clanParamsData->buildsList;
    auto levels = _buildIndex < buildings.Count() ? buildings[_buildIndex]->levels : List<Ref<ClanBuildLevelParam>>();
    int level = 0;
    _rewardElementList.Show(*sampleRewardElement, levels, [](auto&) {}, [&](auto& row, const ClanBuildLevelParam& param) {
        row.SetData(++level, DailyRewardsOf(param.dailyReward), RewardsOf(param.weeklyReward));
    });
    DoAfterDelay(0.1f, [this] {  // when the rows are in their places
        auto* current = _rewardElementList.At(_buildLevel);
        if (current) objSelection->SetLocalPosition({current->object->LocalPosition().x + 3, 0, 0});
    });
}

void ClanBuildInfoWindow::ShowClaim() {
    auto& player = *_profileController->profileData;
    if (!player.clanBuildProfile) return Hide();
    auto& clan = *player.clanBuildProfile;
    bool isUnderWay = clan.currentBuildIndex == _buildIndex;
    if (!_isBuildComplete)
        return ShowState(!isUnderWay                 ? "str_clan_build_info_not_building"
                         : clan.step == CollectsAmmo ? "str_clan_build_info_donation"
                                                     : "str_clan_build_info_building", false);
    auto times = OrEmpty(OwnState(player)->rewardBuildDailyTime);
    int64_t ready = _buildIndex < times.Count() ? times[_buildIndex] : 0;
    if (_time->Until(ready) <= TimeSpan()) return ShowState("str_clan_build_info_reward_ready", true);
    ShowState(nullptr, false);
    pnlTimer->SetActive(true);
    cooldownTimer->StartTimer(ready);
}

void ClanBuildInfoWindow::ShowState(const char* textId, bool canClaim) {
    cooldownTimer->Stop();
    pnlTimer->SetActive(false);
    txtStateInfo->text = textId ? Strings::Get(textId) : "";
    btnClame->SetInteractable(canClaim);
}

void ClanBuildInfoWindow::GetReward() {
    _server->Claim("clanUser", "getClanBuildReward", New<ClanBuildGetRewardArgs>(_buildIndex, _buildLevel),
                   {Answer(_profileController->OnGetClanBuildRewardSuccess, this, &ClanBuildInfoWindow::ReceiveReward)});
}

void ClanBuildInfoWindow::ReceiveReward(Ref<GetClanBuildRewardSuccessArgs> args) {
    Hide();
    _openCrateWindow->Show(ChestType::None, OrEmpty(args->chestLoot)->lootFromChest);
}

void ClanBuildInfoWindow::Hide() {
    WindowBehaviour::Hide();
    cooldownTimer->Stop();
}

}
