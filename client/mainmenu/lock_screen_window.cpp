#include "client/mainmenu/lock_screen_window.h"
#include "base/text/format.h"
#include "client/common/params/reward_lists.h"
#include "client/common/profile/player_data.h"
#include "client/common/profile/profile_controller.h"
#include "client/common/profile/profile_data.h"
#include "client/mainmenu/menu_panel_top.h"
#include "client/mainmenu/menu_unlocks.h"
#include "client/ui/popups/popup_hint_window.h"
#include "common/strings.h"
#include "engine/ui/text.h"

namespace Kestrova::Client {

// By type: the name in the keys of its texts, the text that tells what it is, and the reward that opens it.
struct Feature { const char *name, *info, *reward; };
constexpr Feature Features[] = {
    {"shop", "str_shop_lockscreen_info", ""},
    {"clan", "str_clan_lockscreen_info", "alliance"},
    {"events", "str_event_lockscreen_info", "unlock_events"},
    {"raid", "str_popup_raid", "unlock_raid"},
    {"treasure", "str_popup_treasure", "unlock_treasure"},
    {"clanwar", "str_popup_clan_war", "unlock_clan_war"},
    {"clanwar", "str_popup_clan_battle", "unlock_clan_war"},
};

void LockScreenWindow::OnWake() {
    BuildUp();
    SetParameters();
}

void LockScreenWindow::SetParameters() {
    auto& feature = Features[int(type)];
    auto text = [&](const char* part) { return Format("str_lock_screen_{0}_{1}", feature.name, part); };
    if (titleText) titleText->text = Strings::Get(text("title"));
    if (imageCup) imageCup->SetActive(type != LockScreenType::Shop);
    descriptionText->text = Strings::Get(text("description"), UnlockedAt());
    infoBubbleText->text = Strings::Get(feature.info);
}

void LockScreenWindow::OnEnabled() {
    Hear(_profileController->OnUpdateProfile, &LockScreenWindow::Check);
    Hear(_profileController->OnLevelUp, [this](int level) { SetShown(IsLocked(level + 1)); });  // soon in the profile
    Check();
}

// Clans open with battle points, the rest with the player's level. Without the login's tables nothing is known yet.
int LockScreenWindow::UnlockedAt() const {
    String id = Features[int(type)].reward;
    if (type == LockScreenType::Clan) {
        auto reward = _battlePointsRewardList->GetBattlePointsRewardById(id);
        return reward ? reward->battlePoints : 0;
    }
    auto reward = _levelRewardParamsList->GetById(id);
    return reward ? reward->level : 0;
}

bool LockScreenWindow::IsLocked(int level) const {
    if (type == LockScreenType::Shop) return _profileController->playerData->completedStepBattleTutorial < 2;
    return type == LockScreenType::Clan ? !_menuUnlocks->AreClansOpen() : level < UnlockedAt();
}

void LockScreenWindow::Check() {
    SetShown(_profileController->profileData && IsLocked(_menuUnlocks->Level()));
}

void LockScreenWindow::ShowProgress() {
    bool isByTrophies = type == LockScreenType::Clan;
    _popupHintWindow->Show((isByTrophies ? _menuPanelTop->battlePointsText : _menuPanelTop->lvlText)->object);
}

void LockScreenWindow::SetShown(bool isShown) {
    Get<GroupFader>()->SetShown(isShown);
    if (hides) hides->SetActive(!isShown);
}

}
