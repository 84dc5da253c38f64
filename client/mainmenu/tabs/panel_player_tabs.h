#pragma once
#include "base/values/list.h"
#include "client/mainmenu/tabs/panel_common_tabs.h"
#include "framework/injection/reference.h"

namespace Kestrova::Client {

class Mark;

// Bright and raised for the current page, grey and with a lock for one that can't be opened yet
class PanelPlayerTabsElement : public PanelCommonTabsElement {
public:
    CLASS(PanelPlayerTabsElement, PanelCommonTabsElement)
    FIELDS((Link<SceneObject>) lockImg, (float, 19) activeIconY, (float, 14) inactiveIconY)

    void SetActive(bool isActive) override;
    void SetActiveLockImg(bool isUnlocked) override;
};

// The pages of the player's screen: his profile, the best players, the best clans and the mail. That of the clans opens
// together with them.
class PanelPlayerTabs : public PanelCommonTabs {
public:
    CLASS(PanelPlayerTabs, PanelCommonTabs)
    NEEDS(
        (class GlobalController*) _globalController,
        (class ProfileController*) _profileController,
        (class MenuUnlocks*) _menuUnlocks,
        (Reference<class ArenasInfoWindow>) _arenasInfoWindow)
    FIELDS((List<Link<Mark>>) marks)  // the first is that of the mail

    void CheckTopsLock();
    bool CheckClanAvailablePopup() const;  // clans are open to the player
    void CheckMarks(int markIndex);
    void UpdateCurrentTab();  // the shown page opens anew

    void OnWake() override { BuildUp(); }
    void OnEnabled() override;
    void OnBegin() override;
};

}
