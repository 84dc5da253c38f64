#include "client/mainmenu/notices/menu_tutorial_direct_control_window.h"
#include "client/common/analytics/analytics_controller.h"
#include "client/common/params/parameter_lists.h"
#include "client/common/profile/profile_controller.h"
#include "client/common/profile/profile_data.h"
#include "client/mainmenu/menu_battles.h"
#include "client/mainmenu/points/points_fly.h"
#include "client/mainmenu/search_match_screen.h"
#include "client/rpc/profile/profile.h"
#include "client/rpc/profile/rewards.h"
#include "client/rpc/server_requests.h"
#include "framework/rpc/empty_args.h"

namespace Kestrova::Client {

void MenuTutorialDirectControlWindow::Show() {
    ShowLine();
    ShowWndAnim();
    _analyticsController->SendWindow("summoning_masters", "opened");
}

void MenuTutorialDirectControlWindow::ShowWnd() {
    using enum TutorialInfo::TutorialState;
    auto state = State();
    btnAttack->SetActive(state == ShowDontPlay || state == DontPlay);
    btnClaim->SetActive(state == Played);
    description->SetNewText(state >= Played ? "str_direct_control_won" : "str_direct_control_desc");
    txtRewardCount->text = Format("x{0}", _tutorialParamsController->tutorialParams->tutorialData->rewardAmmo);
    WindowBehaviour::ShowWnd();
}

TutorialInfo::TutorialState MenuTutorialDirectControlWindow::State() const {
    return _profileController->profileData->tutorialProfile->GetTutorialState("DirectControl");
}

void MenuTutorialDirectControlWindow::Attack() {
    _analyticsController->SendWindow("summoning_masters", "click");
    _searchMatchScreen->Show();
    _searchMatchScreen->SetButtonCancelInactive();
    DoAfterDelay(1, [this] { _menuBattles->SwitchToTutorialDirectControlArena(); });
}

void MenuTutorialDirectControlWindow::ClaimReward() {
    if (State() != TutorialInfo::TutorialState::Played) return Close();  // it is paid
    _server->Claim("profile", "getTutorialDirectControlReward", New<EmptyArgs>(), {
        Answer(_profile->OnReceiveRewardTutorialDirectControl, this,
               &MenuTutorialDirectControlWindow::OnReceiveRewardTutorialDirectControl)});
}

void MenuTutorialDirectControlWindow::OnReceiveRewardTutorialDirectControl(
    Ref<ReceiveRewardTutorialDirectControlArgs> args) {
    int ammo = _profileController->profileData->ammo;
    _pointsFly->FlyToUpMenuAmmo(rewardPlace, ammo - args->rewardAmmo, ammo, 1);
    HideWndAnim();
}

}
