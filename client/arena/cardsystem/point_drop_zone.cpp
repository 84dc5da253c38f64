#include "client/arena/cardsystem/point_drop_zone.h"
#include "client/arena/controllers/effects_controller.h"
#include "client/arena/controllers/player_controller.h"
#include "client/arena/tutorial/arena_tutorial_controller.h"
#include "client/arena/ui/bottom_panel_view.h"
#include "client/arena/ui/card_target_view.h"
#include "client/arena/ui/card_visualizer.h"
#include "client/common/analytics/analytics_controller.h"
#include "client/common/profile/profile_controller.h"
#include "client/tutorial/tutorial_triggers_list.h"
#include "common/triggers/trigger_system.h"
#include "engine/space/collider.h"

namespace Kestrova::Client {

constexpr float FogOfWarLessonDelay = 2;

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
    bool isAimed = _bottomPanelView->isPointerOnArena && (_cardTargetView->isShowing || card->isCommander);
    if (isAimed) PlayCard(*card, event->position);
    else card->EndDragHandler();
}

void PointDropZone::PlayCard(Arena::CardVisualizer& card, Vector2 pointer) {
    ShowArrows(false);
    _bottomPanelView->isPointerOnArena = false;
    auto hit = card.isDragging && card.IsPaid() ? CastRayFromScreen(pointer) : std::nullopt;
    if (!hit) return card.EndDragHandler();
    auto data = card.cardInfo;
    _playerController->ActivateCardAtPos(data->key, hit->point);
    card.PlayCard();
    if (!data->isCommander) return;
    _effectVisualizer->ShowPredPlayCardEffect(data->key, 0, pointer, data->nation, WarringGroup::Player);
    PassLesson();
}

// The third battle waits until the player has called his commander, and then shows him the fog of war.
void PointDropZone::PassLesson() {
    using enum TriggerBoolParameters;
    if (!_tutorialPanel || _profileController->playerData->completedStepBattleTutorial != 1 ||
        !IsLessonOver("tutorial_arena_commandercard") ||
        _triggerSystem->GetBoolValue(is_arena_use_general) != false) return;
    _arenaTutorialController->EventSystemSetActive(true);
    _triggerSystem->SetBoolParameter(is_arena_use_general, true);
    ResumeBattle(false);
    _analyticsController->SendTutorial(TutorialTriggersList::tutorial_arena_commandercard);
    _arenaTutorialController->DoAfterDelay(FogOfWarLessonDelay, [triggers = _triggerSystem] {
        if (triggers->GetBoolValue(is_arena_fogofwar_button_start))
            triggers->SetBoolParameter(is_arena_fogofwar_button_start, true);
    });
}

}
