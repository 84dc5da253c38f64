#include "client/clan/war/clan_war_reward_window.h"
#include "client/common/analytics/analytics_controller.h"
#include "client/common/profile/profile_controller.h"
#include "client/common/profile/profile_data.h"
#include "client/mainmenu/crates/open_crate_window.h"
#include "client/rpc/clan_user/clan_battle.h"
#include "client/rpc/clan_user/clan_user.h"
#include "client/rpc/clan_user/clan_war.h"
#include "client/rpc/clan_user/member_state.h"
#include "client/rpc/server_requests.h"
#include "framework/rpc/empty_args.h"

namespace Kestrova::Client {

constexpr int PlaceAndLevel = 6;  // their sum: the first place has a chest of level 5
constexpr float ButtonDelay = 2;

void ClanWarRewardWindow::OnEnabled() {
    auto& profile = *_profileController;
    Hear(_clanUser->OnOpenClanWarRewardChest, &ClanWarRewardWindow::OnOpenClanWarRewardChest);
    Hear(profile.OnReceiveClanWarEndReward, [this](auto) { ShowOnce(); });
    Hear(profile.OnReceiveClanWarEndRewardToBattle, [this](auto) { ShowOnce(); });
    Hear(profile.OnSendClanWarStartupCheck, [this](Ref<SendClanWarStartupCheckArgs> args) {
        if (args->hasReward) ShowOnce();
    });
}

void ClanWarRewardWindow::ShowOnce() {
    if (!isShowing) Show();
}

bool ClanWarRewardWindow::HasChest() const {
    auto war = _profileController->profileData->OwnWar();
    return war && war->clanChestReceivedData && war->clanChestReceivedData->chestType != ChestType::None;
}

void ClanWarRewardWindow::Show() {
    auto war = _profileController->profileData->OwnWar();
    if (!war || !war->clanChestReceivedData) return;
    bool hasChest = HasChest();
    _place = PlaceAndLevel - war->clanChestReceivedData->levelChest;
    for (auto& part : pnlReward) part->SetActive(hasChest);
    pnlNoReward->SetActive(!hasChest);
    imgReward->picture = hasChest ? sprReward : sprNoReward;
    txtReward->SetNewText(hasChest ? "str_clan_war_reward_claim" : "str_clan_war_no_reward_claim");
    txtTookPlace->SetNewText("str_clan_war_reward_your_clan_took", _place);
    btnReward->interactable = !hasChest;
    if (hasChest) DoAfterDelay(ButtonDelay, [this] { btnReward->interactable = true; });
    else SendEndWarAnalytic(false, war->clanWarGroupIdReward);
    ShowWnd();
    anmReward->SetEnabled(false);
    anmReward->SetEnabled(true);
}

void ClanWarRewardWindow::TakeReward() {
    if (HasChest())
        _server->Claim("clanUser", "clanWarRewardClaim", New<EmptyArgs>(),
                       {Answer(_clanUser->OnOpenClanWarRewardChest)});
    Hide();  // even if the server never gives it
}

void ClanWarRewardWindow::OnOpenClanWarRewardChest(Ref<OpenClanWarRewardChestArgs> args) {
    _openCrateWindow->Show(args->chestType, args->lootFromChest);
    SendEndWarAnalytic(true, args->clanWarGroupIdReward);
}

void ClanWarRewardWindow::SendEndWarAnalytic(bool hasChest, String warGroupId) {
    auto& player = *_profileController->profileData;
    if (!player.InClan()) return;
    int place = hasChest ? _place : -1;
    _analyticsController->SendClanAction(player.clan->clanData->name, "war_end", warGroupId, "", place);
}

}
