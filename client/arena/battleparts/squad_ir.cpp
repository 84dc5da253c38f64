#include "client/arena/battleparts/squad_ir.h"
#include "base/log/log.h"
#include "client/arena/battleparts/squad.h"
#include "client/arena/battleparts/squad_visualizer.h"
#include "client/arena/controllers/dependency_controller.h"
#include "client/arena/controllers/input_controller.h"
#include "client/arena/tutorial/tutorial_squads_controller.h"
#include "client/common/global_controller.h"
#include "engine/space/collider.h"
#include "engine/time/clock.h"

namespace Kestrova::Client {

void SquadIR::Init(const DependencyController& dependencies, Squad& squad) {
    _dependencies = &dependencies;
    thisSquad = &squad;
}

void SquadIR::OnPointerDown(PointerEvent*) {
    _isPointerDown = true;
    if (thisSquad) thisSquad->squadVisualizer->PointerDownHandler();
}

void SquadIR::OnPointerUp(PointerEvent*) {
    _isPointerDown = false;
    if (thisSquad) thisSquad->squadVisualizer->PointerUpHandler();
}

bool PlayerSquadIR::IsLed() const { return thisSquad && !thisSquad->isPhantomDestroy; }

void PlayerSquadIR::SetSquadControl(bool isHeld) {
    auto* tutorial = _dependencies->tutorialSquadsController.Value();
    if (_dependencies->globalController->isMainTutorialActive && tutorial) tutorial->isSquadControl = isHeld;
}

void PlayerSquadIR::OnPointerDown(PointerEvent* event) {
    if (!IsLed()) return;
    double now = Clock::Time();
    if (now - std::exchange(_lastTouchTime, now) <= secondsToDoubleTouch)
        _dependencies->inputController->SquadDoubleTouchHandler(thisSquad->squadId);
    SetSquadControl(true);
    SquadIR::OnPointerDown(event);
}

void PlayerSquadIR::OnPointerUp(PointerEvent* event) {
    if (!IsLed()) return;
    SetSquadControl(false);
    SquadIR::OnPointerUp(event);
}

void PlayerSquadIR::OnBeginDrag(PointerEvent* event) {
    if (!IsLed()) return;
    SetSquadControl(true);
    thisSquad->squadVisualizer->BeginDragHandler(event->world.value_or(thisSquad->Position()));
}

void PlayerSquadIR::OnDrag(PointerEvent* event) {
    if (!IsLed() || !thisSquad->squadVisualizer->isDragTarget) return;
    if (!thisSquad->HasAliveCombatants()) return OnEndDrag(event);
    thisSquad->squadVisualizer->DragHandler(event->position);
    SetSquadControl(true);
}

// Unless the drag was called off. The squad can't be taken up again at once: the finger is still over it, and a tap
// would undo the order.
void PlayerSquadIR::OnEndDrag(PointerEvent*) {
    if (!IsLed() || !thisSquad->squadVisualizer->isDragTarget) return;
    auto* collider = Get<Collider>();
    if (!thisSquad->isDestroy && collider) {
        collider->SetEnabled(false);
        DoAfterDelay(0.5f, [this, collider = Link(collider)] {
            if (collider && thisSquad && !thisSquad->isDestroy) collider->SetEnabled(true);
        });
    }
    SetSquadControl(false);
    auto target = thisSquad->squadVisualizer->Target;
    thisSquad->squadVisualizer->EndDragHandler(target);
    if (thisSquad->HasAliveCombatants())
        _dependencies->inputController->SquadEndDragHandler(target, thisSquad->squadId);
}

void PlayerSquadIR::OnDestroyed() {
    if (!_isPointerDown) return;
    Log::Debug("Destroy");
    SetSquadControl(false);
    SquadIR::OnPointerUp(nullptr);
}

}
