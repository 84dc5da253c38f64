#include "client/deck/screen/nation_group.h"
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
