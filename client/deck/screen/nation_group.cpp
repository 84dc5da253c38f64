#include "client/deck/screen/nation_group.h"
#include "base/log/log.h"
#include "client/deck/screen/deck_controller.h"

namespace Kestrova::Client {

void NationGroup::OnWake() {
    BuildUp();
    for (auto& tab : panelGroup)
        tab->OnSetNation.Add([this](auto nation) {
            ChoosePanelVisual(nation);
            _deckController->SetNationByButton(nation);
        });
}

void NationGroup::ChoosePanelVisual(CardInfo::Nation nation) {
    if (panelGroup.FindIndex([=](auto& tab) { return tab->nation == nation; }) < 0)
        return Log::Debug(" нет такой нации   {0}", nation);
    for (auto& tab : panelGroup) tab->SetVisible(tab->nation == nation);
    HideEmoji();
}

void NationGroup::ShowEmoji() {
    if (std::exchange(isEmoji, true)) return;
    for (auto& tab : panelGroup) tab->Hide();
    panelEmoji->Show();
    OnShowEmoji();
}

void NationGroup::HideEmoji() {
    if (!std::exchange(isEmoji, false)) return;
    panelEmoji->Hide();
    OnHideEmoji();
}

}
