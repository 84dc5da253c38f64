#include "client/arena/battleparts/tree_shaker.h"
#include <cmath>
#include "client/arena/battleparts/squad_movement_controller.h"
#include "client/arena/controllers/squads_controller.h"
#include "client/ui/game_timer.h"
#include "engine/motion/moves.h"
#include "engine/values/random.h"

namespace Kestrova::Client {

void TreeShaker::OnEnabled() {
    if (_gameTimer) Hear(_gameTimer->Tick, &TreeShaker::OnTick);
}

void TreeShaker::OnTick() {
    if (!_isShakeNow && IsTouched()) ShakeAnim();
}

bool TreeShaker::IsTouched() const {
    auto place = object->WorldPosition();
    auto isNear = [=](Vector3 at, float radius) { return std::hypot(at.x - place.x, at.z - place.z) <= radius; };
    bool isTouched = false;
    for (auto& squad : _squadsController->squads) {
        if (!squad || !squad->isVisible || !squad->squadMovementController->isMoving) continue;
        if (!isNear(squad->Position(), 4 * squad->sizeRadius)) continue;  // for nearly all of them
        squad->ForAlive([&](Combatant& one) { isTouched |= isNear(one.object->WorldPosition(), squad->sizeRadius); });
        if (isTouched) return true;
    }
    return false;
}

void TreeShaker::ShakeAnim() {
    _isShakeNow = true;
    auto rest = object->LocalAngles();
    float side = Random::Range(0.f, 6.28f);
    auto lean = Vector3{std::cos(side), 0, std::sin(side)} * strength;
    ShakeTurn(object, lean, timeShake, 3, {.onComplete = [=, this] {
        Turn(object, rest, 0.1f, {.onComplete = [this] { _isShakeNow = false; }});
    }});
}

}
