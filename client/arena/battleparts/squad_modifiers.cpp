#include "client/arena/battleparts/squad.h"
#include "client/arena/battleparts/squad_movement_controller.h"
#include "client/arena/battleparts/squad_visualizer.h"

namespace Kestrova::Client {

void Squad::AddDamageModifierPercent(float percent) { squadModifier.damageModifier += squadData->damage * percent / 100; }
void Squad::AddDamageForceModifier(float percent) {
    squadModifier.damageForceModifier += squadData->damageForce * percent / 100;
}
void Squad::AddSpeedModifier(float percent) { squadModifier.speedModifier += squadData->speed * percent / 100; }

void Squad::AddSpeedModifier(float percent, Vector2 targetPoint) {
    AddSpeedModifier(percent);
    squadMovementController->MoveToPoint(targetPoint);
}

// In steps of the clock between two shots: fewer for who becomes faster.
void Squad::SetAttackSpeedModifier(float percent) {
    float delay = squadData->attackDelay * 10;
    float change = delay - delay / ((std::abs(percent) + 100) / 100);
    squadModifier.attackSpeedModifier += percent >= 0 ? -change : change;
}

void Squad::AddRadiusAttackModifier(float percent) {
    squadModifier.radiusAttackModifier += squadData->attackRadius * percent / 100;
    squadVisualizer->SetRange(GetRadiusAttack());
}

}
