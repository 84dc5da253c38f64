#include "client/arena/ui/dimmed_by_card.h"
#include "client/arena/ui/bottom_panel_view.h"
#include "engine/ui/group_fader.h"

namespace Kestrova::Client {

void DimmedByCard::OnEnabled() {
    if (!_bottomPanelView) return;
    Hear(_bottomPanelView->OnChooseCard, [this](auto*) { SetDimmed(true); });
    Hear(_bottomPanelView->OnUnChooseCard, [this](auto*) { SetDimmed(false); });
}

void DimmedByCard::SetDimmed(bool isDimmed) {
    auto* group = Get<GroupFader>();
    group->opacity = isDimmed ? 0.3f : 1;
    group->isInteractable = group->catchesHits = !isDimmed;
}

}
