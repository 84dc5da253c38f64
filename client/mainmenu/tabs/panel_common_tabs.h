#pragma once
#include "base/values/list.h"
#include "client/ui/open_close_screen.h"
#include "common/base_behaviour.h"
#include "engine/ui/canvas.h"

namespace Engine { class Image; }

namespace Kestrova::Client {

// The button of a page. Its looks differ from screen to screen.
class PanelCommonTabsElement : public BaseBehaviour {
public:
    CLASS(PanelCommonTabsElement, BaseBehaviour)
    FIELDS((Link<Image>) icon, (Link<SceneObject>) selected)  // behind the icon of the current page

    virtual void SetActive(bool isActive);  // it is the current one
    virtual void SetActiveLockImg([[maybe_unused]] bool isUnlocked) {}
    void SetIteractable(bool isInteractable);
};

// Pages of a menu screen, one of which is shown, and a button for each. The screen passes on how it opens and closes,
// and the shown page hears it if it is an IOpenCloseScreen, or holds one.
class PanelCommonTabs : public BaseBehaviour, public IOpenCloseScreen {
public:
    CLASS(PanelCommonTabs, BaseBehaviour)
    FIELDS(
        (List<Link<PanelCommonTabsElement>>) buttonsList,
        (List<Link<Canvas>>) tabsList)  // the pages, in the same order

    virtual void SelectTab(int index);                 // as a tap on its button does
    void SelectTabClick(int index, bool forceUpdate);  // forced, the page that is shown opens anew
    void SetActiveTab(int index);                      // without telling the pages
    void SetButtonActive(int index, bool isActive);  // whether it can be pressed at all
    IOpenCloseScreen* GetCurrentIOpenCloseScreen() const;  // none if the page doesn't care

    void PreOpen() override;
    void PostOpen() override;
    void PreClose() override;
    void PostClose() override;

    int currentBtnIndex = -1;

protected:
    void Init();

private:
    void SetActiveTab(int index, bool isActive);
    IOpenCloseScreen* PageAt(int index) const;
};

}
