#include "client/mainmenu/tabs/panel_player_tabs.h"
#include "client/common/global_controller.h"
#include "client/common/profile/profile_controller.h"
#include "client/common/profile/profile_data.h"
#include "client/mainmenu/marks/mark.h"
#include "client/mainmenu/menu_unlocks.h"
#include "client/mainmenu/road/arenas_info_window.h"
#include "engine/ui/image.h"

namespace Kestrova::Client {

void PanelPlayerTabsElement::SetActive(bool isActive) {
    PanelCommonTabsElement::SetActive(isActive);
    icon->color.a = isActive ? 1 : 0.5f;
    icon->object->rectangle->anchoredPosition.y = isActive ? activeIconY : inactiveIconY;
}

void PanelPlayerTabsElement::SetActiveLockImg(bool isUnlocked) {
    if (lockImg) lockImg->SetActive(!isUnlocked);
    icon->color.r = icon->color.g = icon->color.b = isUnlocked ? 1 : 0.5f;
}

constexpr int TopPlayers = 1, TopClans = 2;

void PanelPlayerTabs::OnBegin() {
    Init();
    CheckTopsLock();
    SetActiveTab(0);
}

void PanelPlayerTabs::OnEnabled() {
    Hear(_profileController->OnUpdateProfile, &PanelPlayerTabs::CheckTopsLock);
    if (_arenasInfoWindow) Hear(_arenasInfoWindow->OnChangePlayerNameInTutorial, [this] {
        SetButtonActive(TopPlayers, !_globalController->isMainTutorialActive);
    });
}

void PanelPlayerTabs::CheckTopsLock() {
    if (!_profileController->profileData || buttonsList.Count() <= TopClans) return;
    if (_globalController->isMainTutorialActive) SetButtonActive(TopPlayers, false);
    SetButtonActive(TopClans, CheckClanAvailablePopup());
}

bool PanelPlayerTabs::CheckClanAvailablePopup() const { return _menuUnlocks->AreClansOpen(); }

void PanelPlayerTabs::CheckMarks(int markIndex) {
    if (markIndex >= 0 && markIndex < marks.Count()) marks[markIndex]->CheckMarks();
}

void PanelPlayerTabs::UpdateCurrentTab() { PreOpen(); }

}
