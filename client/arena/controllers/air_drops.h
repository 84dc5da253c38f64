#pragma once
#include "common/base_behaviour.h"
#include "common/data/battle.h"
#include "framework/injection/reference.h"

namespace Kestrova::Client {

struct FlagCapturedArgs;
struct NoPlayTacticalDestroyPlaneArgs;
struct SendTacticalHeadShotPosArgs;
struct SendTacticalHeadShotSquadArgs;

// What comes by air: a squad for who has taken a flag, planes that a zeppelin shoots down, and rockets.
class AirDrops : public BaseBehaviour {
public:
    CLASS(AirDrops, BaseBehaviour)
    static constexpr int order = -1;  // hears of an order before the squads do
    NEEDS(
        (class BattleUser*) _battleUser,
        (Reference<class CameraEffect>) _cameraEffect,
        (Reference<class DependencyController>) _dependencyController,
        (Reference<class FlagsController>) _flagsController,
        (Reference<class GameTimer>) _gameTimer,
        (Reference<class PrefabsController>) _prefabsController,
        (Reference<class SquadsController>) _squadsController)

    void OnWake() override { BuildUp(); }
    void OnEnabled() override;

private:
    void OnFlagCaptured(Ref<FlagCapturedArgs> args, bool isRestore);
    void OnNoPlayTacticalDestroyPlane(Ref<NoPlayTacticalDestroyPlaneArgs> args);
    void DestroyAirSupportByZeppelin(Vector3 point, WarringGroup side);  // the plane's side
    void OnSendTacticalHeadShotSquad(Ref<SendTacticalHeadShotSquadArgs> args);
    void OnSendTacticalHeadShotPos(Ref<SendTacticalHeadShotPosArgs> args);

    Event<int> OnOrder;  // with the squad that gets it
};

}
