#include "client/arena/controllers/air_drops.h"
#include "client/arena/battleparts/auto_destroying.h"
#include "client/arena/battleparts/camera_effect.h"
#include "client/arena/battleparts/flags_controller.h"
#include "client/arena/controllers/prefabs_controller.h"
#include "client/arena/controllers/squads_controller.h"
#include "client/arena/effects/awaited_squad.h"
#include "client/arena/effects/head_shot_rocket_object.h"
#include "client/rpc/battle_user/battle_user.h"
#include "client/rpc/battle_user/combat.h"
#include "client/rpc/battle_user/match_state.h"
#include "client/rpc/battle_user/tactical.h"
#include "client/ui/game_timer.h"
#include "engine/scenes/object_pool.h"

namespace Kestrova::Client {

void AirDrops::OnEnabled() {
    Hear(_battleUser->OnFlagCaptured, &AirDrops::OnFlagCaptured);
    Hear(_battleUser->OnNoPlayTacticalDestroyPlane, &AirDrops::OnNoPlayTacticalDestroyPlane);
    Hear(_battleUser->OnSendTacticalHeadShotSquad, &AirDrops::OnSendTacticalHeadShotSquad);
    Hear(_battleUser->OnSendTacticalHeadShotPos, &AirDrops::OnSendTacticalHeadShotPos);
    Hear(_battleUser->OnSetSquadAttackEnabled, [this](auto args) { OnOrder(args->squadId); });
    Hear(_battleUser->OnMoveToPoint, [this](auto args) { OnOrder(args->squadId); });
}

void AirDrops::OnFlagCaptured(Ref<FlagCapturedArgs> args, bool isRestore) {
    if (args->destroyPlane) {
        if (auto* flag = _flagsController->GetFlagByType(args->flagType))
            DestroyAirSupportByZeppelin(flag->WorldPosition(), args->warringGroup);
        return;
    }
    auto data = args->squadSpawnData;
    if (isRestore || !data) return;
    auto place = data->squadSpawnPosition;
    _prefabsController->ShowAirSupport({place.x, 0, place.y}, "fly", args->warringGroup);
    auto* drop = Scenes::Make("AirDrop", _squadsController->battleTransform)->Add<AwaitedSquad>();
    drop->Init(*_dependencyController, data->squadId, false);  // what follows also helps one that is there already
    auto land = [=, this] {
        _squadsController->CreateSquadHandler(data, args->warringGroup);
        _squadsController->ReCheckNotifySquadIsSeen();
        _squadsController->OnUpdateFowRadius(data->squadId, args->radiusVisibility);
        if (_cameraEffect) _cameraEffect->StartShaking(0.6f, 0.3f);
        Destroy(drop->object);
    };
    drop->DoAfterDelay(args->delaySpawn * _gameTimer->tickLength, land);
    // On a slow line the squad's first orders come while its plane is still on its way.
    drop->Hear(OnOrder, [=](int squadId) { if (squadId == data->squadId) land(); });
}

void AirDrops::OnNoPlayTacticalDestroyPlane(Ref<NoPlayTacticalDestroyPlaneArgs> args) {
    DestroyAirSupportByZeppelin({args->pos.x, 0, args->pos.y}, args->warringGroup);
}

void AirDrops::DestroyAirSupportByZeppelin(Vector3 point, WarringGroup side) {
    if (auto* zeppelin = _squadsController->GetZeppelin(side)) zeppelin->squadAttackController->HandleShootingForce(point);
    _prefabsController->ShowAirSupport(point, "destroy", side);
}

void AirDrops::OnSendTacticalHeadShotSquad(Ref<SendTacticalHeadShotSquadArgs> args) {
    auto* target = _squadsController->GetSquadById(args->squadId);
    auto* rocket = target ? _prefabsController->GetHeadShotRocketPrefab() : nullptr;
    if (!rocket) return;
    auto shooter = target->warringGroup == WarringGroup::Player ? WarringGroup::Enemy : WarringGroup::Player;
    ObjectPool::Take(*rocket, Vector3())->Get<HeadShotRocketObject>()->Init(*_dependencyController, shooter, *target,
                                                                           args->time);
    if (auto* mark = _prefabsController->GetTargetSquadMarkPrefab())
        ObjectPool::Take(*mark, target->object)->Get<AutoRecycleByTimer>()->Init(args->time);
}

void AirDrops::OnSendTacticalHeadShotPos(Ref<SendTacticalHeadShotPosArgs> args) {
    if (auto* rocket = _prefabsController->GetHeadShotRocketPrefab())
        ObjectPool::Take(*rocket, Vector3())->Get<HeadShotRocketObject>()->Init(
            *_dependencyController, args->warringGroup, args->position, args->time);
}

}
