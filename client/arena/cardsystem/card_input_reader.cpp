#include "client/arena/cardsystem/card_input_reader.h"
#include "client/arena/controllers/player_controller.h"
#include "client/arena/ui/bottom_panel_view.h"
#include "client/arena/ui/card_info_popup.h"
#include "client/arena/ui/card_visualizer.h"

namespace Kestrova::Client {

constexpr float LongPress = 1, PressedScale = 0.2f;

void CardInputReader::OnWake() {
    BuildUp();
    thisVisualizer = Get<Arena::CardVisualizer>();
}

bool CardInputReader::IsPressed() const {
    return _bottomPanelView->touchedCard == thisVisualizer && !_bottomPanelView->takenCard;
}

void CardInputReader::OnPointerDown(PointerEvent*) {
    auto& hand = *_bottomPanelView;
    if (!thisVisualizer->canBePlayed || !_playerController->isBattle || hand.takenCard) return;
    hand.OnDownCard(*thisVisualizer);
    thisVisualizer->ShowLine();
    thisVisualizer->ChangeScale(hand.selectedCard == thisVisualizer ? 0 : PressedScale);
    isDown = true;
    DoAfterDelay(LongPress, [this] {
        if (isDown && IsPressed()) _cardInfoPopup->Show(*thisVisualizer);
    });
}

void CardInputReader::OnPointerUp(PointerEvent*) {
    isDown = false;
    _cardInfoPopup->Hide();
    if (IsPressed()) _bottomPanelView->ChooseCard(*thisVisualizer);
}

void CardInputReader::OnBeginDrag(PointerEvent* event) {
    if (!IsPressed()) OnPointerDown(event);  // a lesson may have kept the press to itself
    if (!IsPressed()) return;
    _cardInfoPopup->Hide();
    thisVisualizer->BeginDragHandler(event->position);
    if (thisVisualizer->isDragging) _audioManager->PlaySound("battle_card_begin_drag");
}

void CardInputReader::OnDrag(PointerEvent* event) { thisVisualizer->DragHandler(event->position); }

void CardInputReader::OnEndDrag(PointerEvent*) { thisVisualizer->EndDragHandler(); }

}
