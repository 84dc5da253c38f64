#include "client/arena/battleparts/combatant.h"
#include "base/text/lower_case.h"
#include "client/arena/battleparts/combatant_fall.h"
#include "client/arena/battleparts/combatant_movement_controller.h"
#include "client/arena/battleparts/combatant_particles.h"
#include "client/arena/battleparts/combatant_texture.h"
#include "client/arena/battleparts/particles_controller.h"
#include "client/arena/battleparts/squad.h"
#include "client/arena/controllers/dependency_controller.h"
#include "client/arena/controllers/squads_controller.h"
#include "engine/values/random.h"

namespace Kestrova::Client {

constexpr float SecondsOnTheGround = 2;

void Combatant::SetDead() {
    SetCombatantHp(0);
    MoveStop();
    isDead = true;
    hasSteps = false;
    int numDeath = Random::Range(1, 4);
    SetDeadStart(numDeath);
    ShowDeadEffect();
    float timeOut = ClipLength(("Death_" + std::to_string(numDeath)).c_str());
    if (isNeedDeadFallAnim) DoAfterDelay(timeOut, [this] {
        if (_combatantParticles) _combatantParticles->SetEnabled(false);
        if (_combatantFall) _combatantFall->StartDeadAimation();
    });
    DoAfterDelay(timeOut + SecondsOnTheGround, [this] { SetDeadEndPost(); });
    thisSquad->squadAttackController->UpdateTarget();
    DropTarget();
    movement->UnSubscribe();
    // It stays where it fell when its squad goes on.
    object->SetParent(dependencies->squadsController->battleTransform, true);
}

void Combatant::SetDeadStart(int numDeath) {
    texture->HideOutLine();
    if (thisSquad->unitType != SquadInfo::UnitType::Infantry) texture->SetBurntMaterial();  // nobody takes it for whole
    if (CanAnimate()) thisAnimator->SetTrigger("death_" + std::to_string(numDeath));
    visualizer->AnimFogOfWarHide();
    if (thisSquad->isVisible || thisSquad->squadType == SquadInfo::SquadType::Base)
        dependencies->audioManager->PlayRandomSound("battle_die_" + LowerCase(NameOf(thisSquad->squadType)));
}

void Combatant::ShowDeadEffect() {
    if (deathFxType == PfxType::Empty) return;
    dependencies->particlesController->SpawnFx(deathFxType, object->WorldPosition() + Vector3{0, deathFxHeight, 0});
}

void Combatant::SetDeadEndPost() {
    isDestroyed = true;
    if (thisSquad) thisSquad->RemoveCombatant(this);
    Destroy(object);
}

}
