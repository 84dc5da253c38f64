#include "client/arena/battleparts/combatant.h"
#include "client/arena/battleparts/combatant_fall.h"
#include "client/arena/battleparts/combatant_movement_controller.h"
#include "client/arena/battleparts/combatant_particles.h"
#include "client/arena/battleparts/combatant_texture.h"
#include "client/arena/battleparts/particles_controller.h"
#include "client/arena/battleparts/squad.h"
#include "client/arena/controllers/dependency_controller.h"
#include "client/arena/controllers/prefabs_controller.h"

namespace Kestrova::Client {

void Combatant::Init(const DependencyController& arena, Squad& squad, Ref<CombatantSpawnData> data,
                     CombatantVisualizer* combatantVisualizer) {
    dependencies = &arena;
    thisSquad = &squad;
    unitType = squad.unitType;
    soldierData = data;
    thisId = data->id;
    offSet = {data->offsetPosition.x, 0, data->offsetPosition.y};
    maxHp = data->maxHp;
    currentHp = data->currentHp;
    _lastPlace = object->WorldPosition();

    renderer = object->Child("Render");
    if (!renderer) renderer = object;
    slots = Get<CombatantSlots>();
    texture = object->GetBelow<CombatantTexture>(true);
    texture->Init();
    visualizer = combatantVisualizer;
    visualizer->Init(arena.particlesController.Value(), *this, hpCanvasHeight);
    visualizer->HideCombatantHp();
    movement = Get<CombatantMovementController>();
    movement->Init(*this);
    _combatantParticles = Get<CombatantParticles>();
    if (_combatantParticles) _combatantParticles->Init(arena.particlesController.Value());
    _combatantFall = Get<CombatantFall>();
    if (_combatantFall) _combatantFall->Init();
    _combatantShot = CombatantShot::Make(arena.particlesController.Value(), this,
                                         arena.prefabsController->shots->Item(shot));
    InitCombatant();
}

void Combatant::ShowSpawnAnimation() {
    if (_combatantFall) _combatantFall->StartAimation();
}

void Combatant::DestroyParticles() {
    if (_combatantFall) _combatantFall->DestroyParticles();
}

void Combatant::TakeDamage(float damage, float powerDownArmor) {
    float armor = std::max(0.f, (thisSquad ? thisSquad->Armor() : 0) - powerDownArmor);
    if (currentHp > 0) {
        currentHp -= std::max(0.f, damage - armor);
        UpdateHpBar();
    }
    DamageAnim();
}

void Combatant::TakeDamagePercentsFromMaxHp(float percent, bool isAnim) {
    currentHp -= percent / 100 * maxHp;
    UpdateHpBar();
    if (isAnim) DamageAnim();
}

void Combatant::TakeDamagePercentsFromCurrentHp(float damagePercent) {
    currentHp -= currentHp * damagePercent / 100;
    if (currentHp > 0) UpdateHpBar();
    DamageAnim();
}

void Combatant::OnHeal(float healCount) {
    if (currentHp == maxHp) return;
    currentHp = std::min(maxHp, currentHp + healCount);
    if (currentHp == maxHp) visualizer->SetFullHp();
    else UpdateHpBar();
}

void Combatant::SetCurrentHp(float hp) {
    currentHp = hp;
    if (currentHp >= maxHp) visualizer->SetFullHp();
    else UpdateHpBar();
}

void Combatant::UpdateHpBar() {
    if (maxHp <= 0) return;
    visualizer->SetCombatantHp(std::max(0.f, currentHp) / maxHp);
    if (GetVisible()) visualizer->ShowCombatantHp();
}

}
