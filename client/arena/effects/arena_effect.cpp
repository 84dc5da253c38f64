#include "client/arena/effects/arena_effect.h"
#include "base/text/lower_case.h"
#include "client/arena/battleparts/auto_destroying.h"
#include "client/arena/battleparts/battle_tools.h"
#include "client/arena/battleparts/flight_arc.h"
#include "client/arena/battleparts/particles_controller.h"
#include "client/arena/controllers/card_controller.h"
#include "client/arena/controllers/dependency_controller.h"
#include "client/arena/controllers/prefabs_controller.h"
#include "client/arena/controllers/squads_controller.h"
#include "client/arena/effects/arena_effect_lock_rotation.h"
#include "client/arena/effects/arena_effect_radius_view.h"
#include "engine/scenes/object_pool.h"
#include "engine/space/camera.h"
#include "engine/values/random.h"
#include "engine/window/screen.h"

namespace Kestrova::Client {

constexpr float ShotSeconds = 0.5f, ShotHeight = 150;
constexpr int DefaultLayer = 0, TerrainLayer = 8;

void ArenaEffect::Show() {
    ShowPreEffect();
    if (_data->atOnce) ShowEffect();
    else DoAfterDelay(Delay(), [this] {
        ShowEffect();
        HideAfterDelay();
    });
    PlaySound();
}

void ArenaEffect::ShowPreEffect() {
    SpawnPreEffect(_data->mark, _play.position);
    if (_data->markSeconds > 0) DoAfterDelay(_data->markSeconds, [this] { HidePreEffect(); });
}

void ArenaEffect::ShowEffect() {
    if (_data->forAll && _play.side == WarringGroup::Enemy) return;
    auto& place = _play.position;
    if (_data->plane) _arena->prefabsController->ShowAirSupport({place.x, 0, place.z}, "fly", _play.side);
    if (_data->trail == PfxType::Empty) return Land();
    StartShot(PfxType::BullitTankLarge, _data->trail, place, {.segments = _data->segments}, [this] { Land(); });
}

void ArenaEffect::Land() {
    auto place = _play.position + Vector3{0, _data->height, 0};
    DoAfterDelay(_data->startDelay, [=, this] {
        SpawnEffect(ParticlesController::ForView(_data->start), place);
        DoAfterDelay(_data->fieldDelay, [=, this] { SpawnEffect(_data->field, place); });
    });
    if (_data->seconds > 0) DoAfterDelay(_data->seconds, [this] { Hide(); });
    if (onShowEffect) onShowEffect();
}

void ArenaEffect::Hide() {
    isHiding = true;
    HidePreEffect();
    GiveBack(_spawnEffects);
}

void ArenaEffect::HideAfterDelay() {
    if (ActionTime() > 0) DoAfterDelay(ActionTime(), [this] { Hide(); });
}

float ArenaEffect::ActionTime() const { return _arena->cardController->GetActionTime(_play.card, _play.level); }
float ArenaEffect::Delay() const { return _arena->cardController->GetDelay(_play.card); }

// The enemy's is heard only where it is seen.
void ArenaEffect::PlaySound() {
    bool isPlayer = _play.side == WarringGroup::Player;
    bool isHeard = isPlayer || (_play.side == WarringGroup::Enemy &&
                                _arena->squadsController->IsPositionVisibleBySquads(_play.position));
    auto prefix = (isPlayer ? "battle_use_" : "battle_enemy_use_") + LowerCase(NameOf(_play.card));
    if (isHeard && !_arena->audioManager->IsSoundWithPrefixPlaying(prefix))
        _arena->audioManager->PlayRandomSound(prefix);
}

void ArenaEffect::SetEffectLayer(SceneObject& effect, WarringGroup side) {
    effect.SetLayerOfTree(side == WarringGroup::Player ? DefaultLayer : TerrainLayer);
}

SceneObject* ArenaEffect::SpawnEffect(PfxType type, Vector3 position) {
    auto* effect = Spawn(type, position, _spawnEffects);
    if (effect) ArenaEffectLockRotation::SetRotation(*effect);
    return effect;
}

// What gives itself back isn't kept here: somebody else may have it by the time that this effect ends.
SceneObject* ArenaEffect::Spawn(PfxType type, Vector3 position, Spawned& list) {
    auto* pfx = isHiding ? nullptr : _arena->particlesController->GetPfx(type);
    if (!pfx) return nullptr;
    auto* copy = ObjectPool::Take(*pfx, position);
    copy->SetLocalAngles(pfx->LocalAngles());
    if (_radius)
        if (auto* view = copy->GetBelow<ArenaEffectRadiusView>(true)) view->SetRadius(*_radius);
    if (!copy->Get<AutoDestroingParticles>()) list.emplace_back(copy);
    return copy;
}

void ArenaEffect::GiveBack(Spawned& list) {
    for (auto& one : std::exchange(list, {})) FadeBack(one);
}

// A player's shells come from beyond his right, the enemy's from beyond his.
Vector3 ArenaEffect::GetStartShotPosition(WarringGroup side) {
    bool isPlayer = side == WarringGroup::Player;
    float x = isPlayer ? Screen::size.x + 10 : -10;
    float y = Screen::size.y * 2 / 3 + float(Random::Range(-150, 150));
    auto* camera = Camera::Main();
    auto edge = camera ? camera->FromScreen({x, y, 0}) : Vector3();
    return {edge.x, ShotHeight, isPlayer ? edge.z : -edge.z};
}

void ArenaEffect::StartShot(PfxType bullet, PfxType trail, Vector3 target, Flight flight,
                            std::function<void()> onComplete) {
    auto& particles = *_arena->particlesController;
    auto start = GetStartShotPosition(_play.side);
    auto* shell = particles.SpawnFx(bullet, start);
    if (!shell) return onComplete();
    auto* smoke = particles.SpawnFx(trail, BattleTools::GetBullitTrailParent(shell));
    FlightArc(flight.segments).Fly(shell, target, start.y, ShotSeconds, [=, self = Link(this)] {
        FadeBack(smoke);
        FadeBack(shell);
        if (self) onComplete();
    }, {.lookToPoints = flight.lookToPoints});
}

void ArenaEffect::Explode(Vector3 place, float size) const {
    if (auto* blast = _arena->particlesController->SpawnFx(PfxType::RocketVehicleHit, place))
        blast->SetLocalScale({size, size, size});
}

}
