#pragma once
#include "client/mainmenu/tabs/panel_common_tabs.h"
#include "framework/injection/reference.h"

namespace Kestrova::Client {

// Bright for the current page, dark for one that is still locked
class PanelBattleTabsElement : public PanelCommonTabsElement {
public:
    CLASS(PanelBattleTabsElement, PanelCommonTabsElement)
    FIELDS((Color, 0.063f, 0.145f, 0.259f, 1) lockColor, (Color, 0.847f, 0.961f, 1, 1) activeColor,
           (Color, 0.302f, 0.518f, 0.596f, 1) baseColor)

    void SetActive(bool isActive) override;
    void SetActiveLockImg(bool isUnlocked) override;

private:
    bool _lockActive = false;
};

// The pages of the battle screen: the battle itself, events, raid, treasure hunt and clan war. All but the first open
// with the player's level; what a locked page says is its own matter. The last one stays for the next time.
class PanelBattleTabs : public PanelCommonTabs {
public:
    CLASS(PanelBattleTabs, PanelCommonTabs)
    NEEDS(
        (class GlobalController*) _globalController,
        (class MenuUnlocks*) _menuUnlocks,
        (class ProfileController*) _profileController,
        (class LevelRewardParamsList*) _levelRewardParamsList,
        (Reference<class ArenasInfoWindow>) _arenasInfoWindow)

    void SelectTab(int index) override;
    void CheckTabsLock();
    void CheckTabsLock(int level);  // as the player sees it, from 1
    SceneObject* GetButtonObj(int index) const { return buttonsList[index]->object; }

    void OnWake() override { BuildUp(); }
    void OnEnabled() override;
    void OnBegin() override;
};

}
