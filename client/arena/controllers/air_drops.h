#pragma once
#include "common/base_behaviour.h"
#include "common/data/battle.h"
#include "framework/injection/reference.h"

namespace Kestrova::Client {

class BattleUser;
class CameraEffect;
class DependencyController;
class FlagsController;
class GameTimer;
class PrefabsController;
class SquadsController;
struct FlagCapturedArgs;
struct NoPlayTacticalDestroyPlaneArgs;
struct SendTacticalHeadShotPosArgs;
struct SendTacticalHeadShotSquadArgs;

// What comes by air: a squad for who has taken a flag, planes that a zeppelin shoots down, and rockets.
class AirDrops : public BaseBehaviour {
public:
    CLASS(AirDrops, BaseBehaviour)
    NEEDS(
        (BattleUser*) _battleUser,
        (Reference<CameraEffect>) _cameraEffect,
        (Reference<DependencyController>) _dependencyController,
        (Reference<FlagsController>) _flagsController,
        (Reference<GameTimer>) _gameTimer,
        (Reference<PrefabsController>) _prefabsController,
        (Reference<SquadsController>) _squadsController)

    void OnWake() override { BuildUp(); }
    void OnEnabled() override;

private:
    void OnFlagCaptured(Ref<FlagCapturedArgs> args, bool isRestore);
    void OnNoPlayTacticalDestroyPlane(Ref<NoPlayTacticalDestroyPlaneArgs> args);
    void DestroyAirSupportByZeppelin(Vector3 point, WarringGroup side);  // the plane's side
    void OnSendTacticalHeadShotSquad(Ref<SendTacticalHeadShotSquadArgs> args);
    void OnSendTacticalHeadShotPos(Ref<SendTacticalHeadShotPosArgs> args);
};

}
