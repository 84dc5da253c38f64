#include "client/arena/battleparts/squad_visualizer.h"
#include "client/arena/battleparts/squad.h"
#include "client/arena/controllers/arena_loader.h"
#include "client/arena/controllers/dependency_controller.h"
#include "client/arena/controllers/order_flag_controller.h"
#include "client/ui/game_timer.h"
#include "engine/motion/moves.h"

namespace Kestrova::Client {

// It counts on while the squad is out of sight.
void SquadWaitingTime::Init(GameTimer& gameTimer, int ticks) {
    _ticks = ticks;
    gameTimer.Tick.AddIfMissed(this, &SquadWaitingTime::OnTick);
    timerText->text = std::to_string(ticks / 10);
    fillImage->fill = 0;
    Tween::To(this, fillImage->fill, 1.f, ticks * gameTimer.tickLength,
              {.onComplete = [this, &gameTimer] {
                  gameTimer.Tick.Remove(this, &SquadWaitingTime::OnTick);
                  object->SetActive(false);
              }});
}

void SquadWaitingTime::OnTick() {
    auto seconds = std::to_string(_ticks-- / 10);
    if (timerText->text != seconds) timerText->text = seconds;
}

void SquadVisualizer::Init(const DependencyController& dependencies, Squad& squad) {
    _dependencies = &dependencies;
    thisSquad = &squad;
    isDragTarget = false;
}

void SquadVisualizer::SetRange(float range) { thisAttackRange->SetLocalScale({2 * range, 1, 2 * range}); }

void SquadVisualizer::SetBadge(const Picture* icon, int level) {
    badgeIcon->Show(icon);
    badgeLevel->text = std::to_string(level + 1);
}

void SquadVisualizer::SetWaitingTime(int waitingTimeTicks) {
    if (waitingTimeTicks == 0) return;
    waitingTime->object->SetActive(true);
    waitingTime->timerGroup->SetActive(false);
    // On a roof or over a head, and so clear of the health bar
    waitingTime->timerGroup->SetLocalPosition({0, thisSquad->IsBuilding() ? -62.f : 55.f, 0});
    waitingTime->Init(*_dependencies->gameTimer, waitingTimeTicks);
}

void SquadVisualizer::SetWaitingTimerGroup(bool isShow) {
    if (waitingTime->timerGroup->IsActiveSelf() != isShow) waitingTime->timerGroup->SetActive(isShow);
}

bool SquadVisualizer::IsCanDrag() const {
    return thisSquad && thisSquad->isVisible && !thisSquad->isDestroy && !thisSquad->isPhantomDestroy;
}

void SquadVisualizer::PointerDownHandler() {
    if (!IsCanDrag()) return;
    ShowRange();
    if (thisSquad->squadType != SquadInfo::SquadType::Base) ShowBadge();
    if (!thisSquad->IsBuilding()) ShowSelection();
}

void SquadVisualizer::PointerUpHandler() {
    HideBadge();
    HideRange();
    HideSelection();
}

void SquadVisualizer::BeginDragHandler(Vector3 startPosition) {
    if (!IsCanDrag()) return;
    isDragTarget = true;
    Target = {startPosition.x, startPosition.z};
    _dependencies->orderFlagController->TargetBeginDragHandler(startPosition);
    ShowBadge();
    ShowSelection();
}

void SquadVisualizer::OnFrame() {
    if (isDragTarget) _dependencies->orderFlagController->TargetUpdateStartTarget(thisSquad->Position());
}

void SquadVisualizer::DragHandler(Vector2 finger) {
    if (isDragTarget) _dependencies->orderFlagController->TargetDragHandler(*this, finger);
}

void SquadVisualizer::EndDragHandler(Vector2 pointerPos) {
    isDragTarget = false;
    if (!IsCanDrag()) return;
    // Over everything, and so nearer to the viewer, as the flag was
    psTarget->object->SetWorldPosition({pointerPos.x, 50, pointerPos.y - ArenaLoader::GetTargetFlagOffsetEnd()});
    psTarget->Stop();
    psTarget->Play();
    _dependencies->orderFlagController->TargetEndDragHandler(thisSquad->squadType);
    PointerUpHandler();
}

void SquadVisualizer::HideOrderIfTarget() {
    if (!std::exchange(isDragTarget, false)) return;
    psTarget->Stop();
    _dependencies->orderFlagController->TargetEndDragHandler(thisSquad->squadType);
}

void SquadVisualizer::EndTouch() {
    PointerUpHandler();
    HideOrderIfTarget();
}

void SquadVisualizer::SetSquadPosition(Vector3 destination, float tickLength) {
    Move(object, destination, tickLength);
}

void SquadVisualizer::ShowSelection() {
    for (auto& one : thisSquad->combatants)
        if (one) one->ShowSelection();
}
void SquadVisualizer::HideSelection() {
    if (!thisSquad) return;
    for (auto& one : thisSquad->combatants)
        if (one) one->HideSelection();
}

}
