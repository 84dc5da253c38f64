#include "client/arena/cardsystem/drop_zone.h"
#include "client/arena/ui/bottom_panel_view.h"
#include "client/arena/ui/card_visualizer.h"

namespace Kestrova::Client {

Arena::CardVisualizer* DropZone::CardOf(const PointerEvent& event) const {
    auto* dragged = event.dragged ? event.dragged->Get<Arena::CardVisualizer>() : nullptr;
    return dragged ? dragged : _bottomPanelView->selectedCard.Get();
}

}
