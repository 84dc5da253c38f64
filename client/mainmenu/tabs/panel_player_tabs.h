#pragma once
#include "client/mainmenu/tabs/panel_common_tabs.h"
#include "framework/injection/reference.h"

namespace Kestrova::Client {

class ArenasInfoWindow;
class ClanParamsList;
class GlobalController;
class Mark;
class ProfileController;

// Bright for the current page, with a lock for one that can't be opened yet
class PanelPlayerTabsElement : public PanelCommonTabsElement {
public:
    CLASS(PanelPlayerTabsElement, PanelCommonTabsElement)
    FIELDS((Link<SceneObject>) lockImg, (float, -5) activeIconY, (float, -10) inactiveIconY)

    void SetActive(bool isActive) override;
    void SetActiveLockImg(bool isUnlocked) override;
};

// The pages of the player's screen: mail, the best players and the best clans. The last opens together with the clans.
class PanelPlayerTabs : public PanelCommonTabs {
public:
    CLASS(PanelPlayerTabs, PanelCommonTabs)
    NEEDS(
        (GlobalController*) _globalController,
        (ProfileController*) _profileController,
        (ClanParamsList*) _clanParamsList,
        (Reference<ArenasInfoWindow>) _arenasInfoWindow)
    FIELDS(
        (float, 10) inactiveYOffset,  // between the current page's button and the others
        (List<Link<Mark>>) marks)     // the first is that of the mail

    void CheckTopsLock();
    bool CheckClanAvailablePopup() const;  // clans are open to the player
    void CheckMarks(int markIndex);
    void UpdateCurrentTab();  // the shown page opens anew

    void OnWake() override;
    void OnEnabled() override;
    void OnBegin() override;

protected:
    using PanelCommonTabs::SetActiveTab;
    void SetActiveTab(int index, bool isActive) override;

private:
    float _activeBtnYPosition = 0;
};

}
