#include "client/arena/battleparts/combatant_fall.h"

namespace Kestrova::Client {

void CombatantFall::Init() {
    animator = Get<Animator>();
    ShowParticles(false);
}

void CombatantFall::StartAimation() { animator->SetEnabled(true); }

void CombatantFall::EndAimation() {
    animator->Sample("Fall", animator->motions->ClipLength("Fall"));
    animator->SetEnabled(false);
}

void CombatantFall::StartDeadAimation() {
    animator->Play("combatant_dead_fall");
    animator->SetEnabled(true);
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
