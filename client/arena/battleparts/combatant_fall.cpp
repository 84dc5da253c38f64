#include "client/arena/battleparts/combatant_fall.h"

namespace Kestrova::Client {

void CombatantFall::Init() {
    ShowParticles(false);
    EndAimation();
}

void CombatantFall::StartAimation() {
    if (animator) animator->SetEnabled(true);
}

void CombatantFall::StartDeadAimation() {
    if (!animator) return;
    animator->SetEnabled(true);
    animator->Play("combatant_dead_fall");
}

void CombatantFall::OnStateFinished(int) {
    EndAimation();
    ShowParticles(isVisible);
}

void CombatantFall::DestroyParticles() {
    EndAimation();
    if (autoDestroingParticles) Destroy(autoDestroingParticles.Get());
}

void CombatantFall::ShowParticles(bool isShown) {
    if (autoDestroingParticles) autoDestroingParticles->SetActive(isShown);
}

}
