#include "client/arena/cardsystem/point_drop_zone.h"
#include "base/log/log.h"
#include "client/arena/controllers/arena_loader.h"
#include "client/arena/controllers/effects_controller.h"
#include "client/arena/controllers/player_controller.h"
#include "client/arena/tutorial/arena_tutorial_controller.h"
#include "client/arena/ui/bottom_panel_view.h"
#include "client/arena/ui/card_target_view.h"
#include "client/arena/ui/card_visualizer.h"

namespace Kestrova::Client {

void PointDropZone::OnPointerEnter(PointerEvent* event) {
    _bottomPanelView->isPointerOnArena = true;
    ShowArrows(true);
    if (auto* card = CardOf(*event)) card->ChangeToArena();
}

void PointDropZone::OnPointerExit(PointerEvent* event) {
    _bottomPanelView->isPointerOnArena = false;
    ShowArrows(false);
    if (auto* card = CardOf(*event)) card->ChangeToUI();
}

void PointDropZone::OnDrop(PointerEvent* event) {
    if (auto* card = CardOf(*event)) PlayCard(*card, event->position);
}

void PointDropZone::OnPointerDown(PointerEvent* event) {
    if (auto& card = _bottomPanelView->selectedCard) card->BeginDragHandler(event->position);
}

void PointDropZone::OnDrag(PointerEvent* event) {
    if (auto& card = _bottomPanelView->selectedCard) card->DragHandler(event->position);
}

void PointDropZone::OnPointerUp(PointerEvent* event) {
    auto* card = _bottomPanelView->selectedCard.Get();
    if (!card) return;
    WriteDown("OnPointerUp", *card);
    bool isAimed = _bottomPanelView->isPointerOnArena && (_cardTargetView->isShowing || card->isCommander);
    if (!isAimed) return card->EndDragHandler();
    WriteDown("OnEndDrag", *card);
    bool isPaidInFull = card->isCommander || _playerController->state.mobilPoints >= card->cardInfo->price;
    if (!isPaidInFull) return card->EndDragHandler();  // here a discount counts only for a drag
    PlayCard(*card, event->position);
}

void PointDropZone::WriteDown(const char* what, const Arena::CardVisualizer& card) const {
    bool isArena = object == _bottomPanelView->targetDropArea;
    if (isArena) Log::Debug("[ArenaDropZone][{0}] card: {1}", what, card.cardInfo->key);
}

void PointDropZone::PlayCard(Arena::CardVisualizer& card, Vector2 pointer) {
    auto place = card.isDragging && card.IsPaid() ? ArenaLoader::GroundAt(pointer) : std::nullopt;
    if (!place) return card.EndDragHandler();
    auto data = card.cardInfo;
    card.Pay();
    _playerController->ActivateCardAtPos(data->key, *place);
    card.PlayCard();
    if (!data->isCommander) return;
    _effectVisualizer->ShowPredPlayCardEffect(data->key, 0, pointer, data->nation, WarringGroup::Player);
    if (_arenaTutorialController) _arenaTutorialController->OnCommanderCalled();
}

}
