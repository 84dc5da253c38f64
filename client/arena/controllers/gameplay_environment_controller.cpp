#include "client/arena/controllers/gameplay_environment_controller.h"
#include "client/arena/battleparts/auto_destroying.h"
#include "client/arena/battleparts/combatant_los_checker.h"
#include "client/arena/battleparts/mine_object.h"
#include "client/arena/battleparts/particles_controller.h"
#include "client/arena/controllers/arena_loader.h"
#include "client/arena/controllers/prefabs_controller.h"
#include "client/arena/controllers/recast_lib.h"
#include "client/arena/controllers/squads_controller.h"
#include "client/arena/effects/arena_effect_radius_view.h"
#include "client/arena/ui/mobil_points_fly.h"
#include "client/rpc/battle_user/battle_user.h"
#include "client/rpc/battle_user/match_restore.h"
#include "client/ui/game_timer.h"
#include "common/camera_utils.h"
#include "engine/scenes/object_pool.h"

namespace Kestrova::Client {

constexpr float AboveGround = 3;
constexpr int TicksOfExplosion = 6;
constexpr Vector2 PointsBar = {-290, -530};

void GameplayEnvironmentController::OnWake() {
    BuildUp();
    _mobilPointsFly->Init();
}

void GameplayEnvironmentController::OnEnabled() {
    auto& calls = *_battleUser;
    Hear(_gameTimer->Tick, &GameplayEnvironmentController::OnTick);
    Hear(calls.OnExplosiveActivate, &GameplayEnvironmentController::OnExplosiveActivate);
    Hear(calls.OnAidKitCreate, &GameplayEnvironmentController::OnAidKitCreate);
    Hear(calls.OnHealByAidKit, [this](auto args) { OnHealByAidKit(args->aidKitId); });
    Hear(calls.OnFlameObjectCreate, &GameplayEnvironmentController::OnFlameObjectCreate);
    Hear(calls.OnFlyMobilePoints, &GameplayEnvironmentController::OnFlyMobilePoints);
    Hear(calls.OnMineObjectCreate, &GameplayEnvironmentController::OnMineObjectCreate);
    Hear(calls.OnDamageByMine, [this](auto args) { OnDamageByMine(args->mineId); });
}

SceneObject* GameplayEnvironmentController::Place(const SceneObject* prefab, Vector2 position, SceneObject* parent) {
    if (!prefab || !_arenaLoader->isLoadNavmesh) return nullptr;
    Vector3 place = {position.x, RecastLib::GetHeightShell(position.x, position.y) + AboveGround, position.y};
    return parent ? ObjectPool::Take(*prefab, parent, place) : ObjectPool::Take(*prefab, place);
}

SceneObject* GameplayEnvironmentController::TakeOut(Things& things, int id) {
    auto found = things.extract(id);
    return found ? found.mapped().Get() : nullptr;
}

void GameplayEnvironmentController::Restore(const GameplayEnvironmentArgs& args) {
    auto minesBefore = std::exchange(mines, {});
    for (auto& mine : args.mines)  // those that lie there already stay
        if (!mines.insert(minesBefore.extract(mine->mineId)).inserted) OnMineObjectCreate(mine);
    for (auto* all : {&aidKits, &minesBefore, &_flames})
        for (auto& [id, one] : std::exchange(*all, {})) ObjectPool::GiveBack(one);
    for (auto& kit : args.aidKits) OnAidKitCreate(kit);
    for (auto& flame : args.flame) OnFlameObjectCreate(flame);
}

void GameplayEnvironmentController::OnExplosiveActivate(Ref<ExplosiveActivateArgs> args) {
    auto* explosive = Place(_prefabsController->GetExplosivePrefab(), args->position, _squadsController->battleTransform);
    if (!explosive) return;
    explosive->SetLocalAngles({0, ArenaLoader::IsFront() ? 207.f : 27.f, 0});
    explosive->Get<Animator>()->SetFlag("show", true);
    _explosives.push_back({explosive, args->tickToExplosion});
}

void GameplayEnvironmentController::OnTick() {
    for (auto& one : _explosives) {
        if (!one.gameObj || --one.tickLive > 0) continue;
        if (!std::exchange(one.hasExploded, true)) {
            one.gameObj->Get<Animator>()->SetFlag("show", false);
            one.gameObj->Get<Animator>()->SetFlag("explosion", true);
            one.tickLive = TicksOfExplosion;
        } else {
            _particlesController->SpawnFx(PfxType::ExplosionSmall, one.gameObj->WorldPosition() + Vector3{0, 3, 0});
            ObjectPool::GiveBack(one.gameObj);
            one.gameObj = nullptr;
        }
    }
    std::erase_if(_explosives, [](auto& one) { return !one.gameObj; });
}

void GameplayEnvironmentController::OnAidKitCreate(Ref<AidKitCreateArgs> args) {
    if (aidKits.contains(args->aidKitId)) return;
    auto* kit = Place(_prefabsController->GetAidKitPrefab(), args->position);
    if (!kit) return;
    CombatantLOSChecker::Begin(*kit, *_squadsController, WarringGroup::Player);
    aidKits[args->aidKitId] = kit;
}

void GameplayEnvironmentController::OnHealByAidKit(int aidKitId) { ObjectPool::GiveBack(TakeOut(aidKits, aidKitId)); }

void GameplayEnvironmentController::OnMineObjectCreate(Ref<MineObjectCreateArgs> args) {
    if (mines.contains(args->mineId)) return;
    auto* mine = Place(_prefabsController->GetMinePrefab(), args->position);
    if (!mine) return;
    CombatantLOSChecker::Begin(*mine, *_squadsController, WarringGroup::Enemy);
    mines[args->mineId] = mine;
}

void GameplayEnvironmentController::OnDamageByMine(int mineId) {
    auto* mine = TakeOut(mines, mineId);
    if (!mine) return;
    mine->Get<CombatantLOSChecker>()->CancelCalls();
    mine->Get<MineObject>()->PreDestroyAction();
}

void GameplayEnvironmentController::OnFlameObjectCreate(Ref<FlameObjectCreateArgs> args) {
    auto* flame = Place(_prefabsController->GetFlamePrefab(), args->position);
    if (!flame) return;
    ArenaEffectRadiusView::SetRadius(*flame, args->radius);
    CombatantLOSChecker::Begin(*flame, *_squadsController, WarringGroup::Enemy);
    int id = ++_lastFlame;
    _flames[id] = flame;
    DoAfterDelay(args->actionTime, [=, this] { FadeBack(TakeOut(_flames, id)); });
}

void GameplayEnvironmentController::OnFlyMobilePoints(Ref<FlyMobilePointsArgs> args) {
    auto& motions = *_mobilPointsFly->pointsFlyPrf->Top().Get<Animator>()->motions;
    auto sky = _mobilPointsFly->showFlyPoint->LocalPosition();
    auto start = CameraUtils::GetScreenPosition(*canvas, {args->position.x, 0, args->position.y});
    _mobilPointsFly->FlyArc({
        .countToFly = args->countFlyMobilePoints,
        .startPos = start - Vector2{sky.x, sky.y},
        .endPos = PointsBar,
        .timeDelayFly = motions.ClipLength("mobil_point_start"),
        .timeDelayRecycle = motions.ClipLength("mobil_point_end"),
        .time = motions.ClipLength("mobil_point_idle")});
}

}
