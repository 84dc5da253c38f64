#include "client/arena/cardsystem/card_input_reader.h"
#include "client/arena/controllers/card_controller.h"
#include "client/arena/controllers/player_controller.h"
#include "client/arena/ui/bottom_panel_view.h"
#include "client/arena/ui/card_info_popup.h"
#include "client/arena/ui/card_visualizer.h"
#include "client/rpc/profile/battle_result.h"
#include "client/rpc/profile/profile.h"

namespace Kestrova::Client {

constexpr float LongPress = 1, PressedScale = 0.2f;

void CardInputReader::OnWake() {
    BuildUp();
    thisVisualizer = Get<Arena::CardVisualizer>();
}

void CardInputReader::OnEnabled() {
    Hear(_profile->OnGameResult, [this](auto&&) { thisVisualizer->EndDragHandler(); });
}

void CardInputReader::OnPointerDown(PointerEvent*) {
    if (!thisVisualizer->canBePlayed || !_playerController->isBattle) return;
    isDown = true;
    thisVisualizer->ShowLine();
    thisVisualizer->ChangeScale(PressedScale);
    Stop(longPress);
    longPress = DoAfterDelay(LongPress, [this] {
        if (isDown && thisVisualizer->canBePlayed) _cardInfoPopup->Show(*thisVisualizer);
    });
    _bottomPanelView->OnDownCard(*thisVisualizer);
}

void CardInputReader::OnPointerUp(PointerEvent*) {
    _cardInfoPopup->Hide();
    if (std::exchange(isDown, false) && thisVisualizer->canBePlayed) _bottomPanelView->ChooseCard(*thisVisualizer);
}

void CardInputReader::Cancel() {
    if (!std::exchange(isDown, false)) return;
    _cardInfoPopup->Hide();
    thisVisualizer->HideLine();
}

void CardInputReader::OnBeginDrag(PointerEvent* event) {
    if (!thisVisualizer->canBePlayed || !_playerController->isBattle || _bottomPanelView->takenCard) return;
    _cardInfoPopup->Hide();
    thisVisualizer->BeginDragHandler(event->position);
    if (!thisVisualizer->isDragging) return;  // the input is locked
    isDown = false;
    _cardController->isDrag = true;
    _bottomPanelView->OnTakeCard(*thisVisualizer);
    _audioManager->PlaySound("battle_card_begin_drag");
}

void CardInputReader::OnDrag(PointerEvent* event) { thisVisualizer->DragHandler(event->position); }

void CardInputReader::OnEndDrag(PointerEvent*) { thisVisualizer->EndDragHandler(); }

}
