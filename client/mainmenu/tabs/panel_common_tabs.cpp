#include "client/mainmenu/tabs/panel_common_tabs.h"
#include "engine/objects/life.h"
#include "engine/ui/button.h"
#include "engine/ui/image.h"

namespace Kestrova::Client {

void PanelCommonTabsElement::SetActive(bool isActive) {
    if (selected) selected->SetActive(isActive);
}
void PanelCommonTabsElement::SetIteractable(bool isInteractable) { Get<Button>()->interactable = isInteractable; }

void PanelCommonTabs::Init() {
    BuildUp();
    for (int i = 0; i < buttonsList.Count(); ++i)
        buttonsList[i]->Get<Button>()->onClick.Add([this, i] { SelectTab(i); });
}

void PanelCommonTabs::SelectTab(int index) { SelectTabClick(index, false); }

// A page that fails keeps no other from opening, nor whoever leads the player there.
void PanelCommonTabs::SelectTabClick(int index, bool forceUpdate) {
    if (index == currentBtnIndex && !forceUpdate) return;
    if (auto* page = GetCurrentIOpenCloseScreen()) Life::Guard("Leaving a page", *this, [=] { page->PostClose(); });
    if (auto* page = PageAt(index)) Life::Guard("Turning to a page", *this, [=] { page->PreOpen(); });
    SetActiveTab(index);
}

void PanelCommonTabs::SetActiveTab(int index) {
    currentBtnIndex = index;
    for (int i = 0; i < buttonsList.Count(); ++i) SetActiveTab(i, i == index);
}

// All pages live on, but only one is drawn and feels the finger.
void PanelCommonTabs::SetActiveTab(int index, bool isActive) {
    buttonsList[index]->SetActive(isActive);
    tabsList[index]->isDrawn = tabsList[index]->isTouched = isActive;
}

void PanelCommonTabs::SetButtonActive(int index, bool isActive) {
    buttonsList[index]->SetIteractable(isActive);
    buttonsList[index]->SetActiveLockImg(isActive);
}

IOpenCloseScreen* PanelCommonTabs::PageAt(int index) const {
    return index >= 0 && index < tabsList.Count() ? tabsList[index]->GetBelow<IOpenCloseScreen>() : nullptr;
}
IOpenCloseScreen* PanelCommonTabs::GetCurrentIOpenCloseScreen() const { return PageAt(currentBtnIndex); }

void PanelCommonTabs::PreOpen() {
    for (int i = 0; i < tabsList.Count(); ++i)
        if (auto* page = PageAt(i)) page->ComeNear();
    if (auto* page = GetCurrentIOpenCloseScreen()) page->PreOpen();
}
void PanelCommonTabs::PostOpen() {
    if (auto* page = GetCurrentIOpenCloseScreen()) page->PostOpen();
}
void PanelCommonTabs::PreClose() {
    if (auto* page = GetCurrentIOpenCloseScreen()) page->PreClose();
}
void PanelCommonTabs::PostClose() {
    if (auto* page = GetCurrentIOpenCloseScreen()) page->PostClose();
}

}
