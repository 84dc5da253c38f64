#include "client/arena/battleparts/combatant_types.h"
#include "base/log/log.h"
#include "client/arena/battleparts/auto_destroying.h"
#include "client/arena/battleparts/combatant_movement_controller.h"
#include "client/arena/battleparts/particles_controller.h"
#include "client/arena/battleparts/squad.h"
#include "client/arena/battleparts/squad_features.h"
#include "client/arena/controllers/arena_loader.h"
#include "client/arena/controllers/dependency_controller.h"
#include "client/arena/controllers/prefabs_controller.h"
#include "client/arena/effects/arena_effect_lock_rotation.h"
#include "client/arena/effects/arena_effect_radius_view.h"
#include "client/arena/ui/arena_timer.h"
#include "common/data/squad_improvement.h"
#include "common/utils.h"
#include "engine/scenes/object_pool.h"
#include "engine/time/clock.h"
#include "engine/values/random.h"

namespace Kestrova::Client {

// A building that looks to the other side of the field.
static Vector3 FacingEnemy(const Combatant& building) {
    auto enemy = ArenaLoader::IsFront() ? WarringGroup::Enemy : WarringGroup::Player;
    return {0, building.thisSquad->warringGroup == enemy ? 180.f : 0.f, 0};
}

void Base::InitCombatant() { object->SetLocalAngles(FacingEnemy(*this)); }

// What it has left is told from outside.
void Base::TakeDamage(float, float) { DamageAnim(); }
void Base::TakeDamagePercentsFromCurrentHp(float) { DamageAnim(); }
void Base::TakeDamagePercentsFromMaxHp(float, bool isAnim) {
    if (isAnim) DamageAnim();
}

void Base::SetVisible(bool) { visualizer->ShowCombatantHp(); }

void Base::SetDeadStart(int numDeath) {
    Combatant::SetDeadStart(numDeath);
    dependencies->particlesController->SpawnFx(PfxType::BaseExplosion, object->WorldPosition() + Vector3{0, 11, 0});
    DoAfterDelay(1.5f, [this] { StartSmoke(); });
    DoAfterDelay(0.3f, [this] {
        auto& prefabs = *dependencies->prefabsController;
        bool isEnemy = thisSquad->warringGroup == WarringGroup::Enemy;
        SetMaterial(List<Ref<Material>>{isEnemy ? prefabs.destroyMaterialRed : prefabs.destroyMaterialBlue});
    });
}

void Base::StartSmoke() {
    if (auto* flag = dependencies->prefabsController->GetWhiteFla()) ObjectPool::Take(*flag, object, Vector3());
    auto place = object->World();
    for (Vector3 fire : {Vector3{-14, 2, 0}, {13, 3, 2}, {5, 7, -14}, {15, 1, -5}})
        dependencies->particlesController->SpawnFx(PfxType::BaseDeathFire, place.At(fire));
}

void Base::SetDeadEndPost() {
    if (auto* timer = dependencies->arenaTimer.Value()) timer->Stop();
}

void GunBunker::InitCombatant() { object->SetLocalAngles(FacingEnemy(*this)); }

void GunBunker::SetMaterial(List<Ref<Material>> materials) {
    Combatant::SetMaterial(materials);
    auto* hull = thisAnimator->GetBelow<ModelRenderer>(true);  // the gun is kept clean
    hull->OwnMaterial()->SetNumber("_BlendRangeText2", dependencies->arenaLoader->loadArena() == "arena_2" ? 1 : 0);
}

void ArmorBreaker::CreatCombatantFromServer() { Start(ShellField()); }

Routine ArmorBreaker::ShellField() {
    co_await NextFrame();  // by then it is up there, from where it drops onto the field
    float far = ArenaLoader::IsFront() ? -150 : 150;
    auto place = thisSquad->Position();
    for (int i = 0; i < 10; ++i) {
        float z = far - far * 2 / 5 * (i / 2 + 0.5f);
        Fire({place.x + Random::Range(-10.f, 10.f), place.y, z + Random::Range(-10.f, 10.f)}, [this] {
            dependencies->audioManager->PlayRandomSound("battle_attack_m20armorbreaker", false, 4, thisSquad->object);
        });
    }
}

void Flamethrowers::DetectTarget(Combatant& target) {
    _currentTarget = target.thisSquad;
    _isReadyToAttack = true;
}
void Flamethrowers::LostTarget() {
    _currentTarget = nullptr;
    Combatant::LostTarget();
}
void Flamethrowers::StartShot(int index, Combatant& target, Action onStartFire, Action onEndFire) {
    if (onEndFire) onEndFire();
    DoAfterDelay(index * 0.5f, [this, squad = target.thisSquad, onStartFire] {
        auto* victim = !isDead && squad && squad == _currentTarget ? squad->GetMainCombatant() : nullptr;
        if (victim) Combatant::StartShot(0, *victim, onStartFire, nullptr);
    });
}

static Routine EndField(const Squad* squad, Link<SceneObject> field, float seconds) {
    for (double end = Clock::Time() + seconds; Clock::Time() < end && squad->HasAliveCombatants();)
        co_await NextFrame();
    FadeBack(field);
}

// The first of them brings the field. It belongs to the squad, in whose middle it lies, and is hidden with that.
void Rangers::CreatCombatantFromServer() {
    auto table = thisSquad->TypeTable();
    if (!table || thisSquad->GetMainCombatant() != this) return;
    float time = table->GetActionTime(thisSquad->level), radius = table->GetRadiusAction(thisSquad->level);
    if (time <= 0 || radius <= 0) return;
    auto* field = dependencies->particlesController->SpawnFx(PfxType::TacticalChargeField, thisSquad->centerSquad);
    ArenaEffectRadiusView::SetRadius(*field, radius);
    ArenaEffectLockRotation::SetRotation(*field);
    thisSquad->Start(EndField(thisSquad, field, time));
}

void Universal::ShowSpawnEffect() {
    auto place = object->WorldPosition();
    dependencies->particlesController->SpawnFx(PfxType::UniversalSmoke, Utils::GetPosByRayCastY({place.x, 0, place.z}));
}

void Healer::InitCombatant() {
    if (!healCircle)
        return Log::Warning(thisSquad->squadType == SquadInfo::SquadType::HealTent
                                ? "нет такого компонента  ArenaEffectRadiusView "
                                : "[TechnicianCombatant] ArenaEffectRadiusView component not found");
    healCircle->SetActive(false);
    ArenaEffectRadiusView::SetRadius(*healCircle, thisSquad->GetRadiusAttack(0));
    DoAfterDelay(thisSquad->getWaitingTimeSeconds(), [this] { healCircle->SetActive(!isDead); });
}
void Healer::ShowDeadEffect() {
    Combatant::ShowDeadEffect();
    if (healCircle) healCircle->SetActive(false);
}

void RocketVehicle::SetDeadStart(int numDeath) {
    Combatant::SetDeadStart(numDeath);
    thisSquad->squadFeaturesDestroyed->RecycleFlameMachines();
}

void SAUTankDamaged::InitCombatant() {
    if (CanAnimate()) {
        thisAnimator->SetFlag("moving", false);
        thisAnimator->SetTrigger("deploy");
    }
    dependencies->particlesController->SpawnFx(PfxType::TechExplosion, object->WorldPosition());
}

void TeslaUnit::InitCombatant() {
    if (auto table = thisSquad->TypeTable()) delayBetweenDamage = table->GetDelayBetweenDamage(thisSquad->level);
}

}
