#include "client/mainmenu/tabs/panel_battle_tabs.h"
#include "client/common/global_controller.h"
#include "client/common/params/reward_lists.h"
#include "client/common/profile/profile_controller.h"
#include "client/common/profile/profile_data.h"
#include "client/mainmenu/menu_unlocks.h"
#include "client/mainmenu/road/arenas_info_window.h"
#include "engine/ui/image.h"

namespace Kestrova::Client {

void PanelBattleTabsElement::SetActive(bool isActive) {
    PanelCommonTabsElement::SetActive(isActive);
    icon->color = isActive ? activeColor : _lockActive ? lockColor : baseColor;
}

void PanelBattleTabsElement::SetActiveLockImg(bool isUnlocked) {
    _lockActive = !isUnlocked;
    if (_lockActive) icon->color = lockColor;
}

// By the rewards that open the pages after the first
constexpr const char* Unlocks[] = {"unlock_events", "unlock_raid", "unlock_treasure", "unlock_clan_war"};

void PanelBattleTabs::OnBegin() {
    Init();
    int last = _globalController->innerTab.Get(PanelScreenType::Battle);
    if (_globalController->currentExternalTab == PanelScreenType::Battle) SelectTab(last);
    else SetActiveTab(0);
}

void PanelBattleTabs::OnEnabled() {
    Hear(_profileController->OnLevelUp, [this](int level) { CheckTabsLock(level + 1); });
    if (_arenasInfoWindow) Hear(_arenasInfoWindow->OnChangePlayerNameInTutorial, [this] {
        for (int i = 1; i < buttonsList.Count(); ++i) SetButtonActive(i, !_globalController->isMainTutorialActive);
        CheckTabsLock();
    });
    CheckTabsLock();
}

void PanelBattleTabs::SelectTab(int index) {
    SelectTabClick(index, false);
    _globalController->innerTab.Set(PanelScreenType::Battle, index);
}

void PanelBattleTabs::CheckTabsLock() {
    if (_profileController->profileData) CheckTabsLock(_menuUnlocks->Level());
}

// A locked page can be looked at, but not during the main tutorial.
void PanelBattleTabs::CheckTabsLock(int level) {
    for (int i = 1; i < buttonsList.Count(); ++i) {
        auto unlock = _levelRewardParamsList->GetById(Unlocks[i - 1]);
        if (_globalController->isMainTutorialActive) SetButtonActive(i, false);
        else if (unlock) buttonsList[i]->SetActiveLockImg(level >= unlock->level);
    }
}

}
