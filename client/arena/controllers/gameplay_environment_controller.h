#pragma once
#include <map>
#include "common/base_behaviour.h"
#include "engine/scenes/template.h"
#include "engine/ui/canvas.h"
#include "framework/injection/reference.h"

namespace Kestrova::Client {

struct AidKitCreateArgs;
struct ExplosiveActivateArgs;
struct FlameObjectCreateArgs;
struct FlyMobilePointsArgs;
struct GameplayEnvironmentArgs;
struct MineObjectCreateArgs;

// What lies on the field for a while besides squads: explosives, aid kits, burning areas and mines.
class GameplayEnvironmentController : public BaseBehaviour {
public:
    CLASS(GameplayEnvironmentController, BaseBehaviour)
    NEEDS(
        (class BattleUser*) _battleUser,
        (Reference<class ArenaLoader>) _arenaLoader,
        (Reference<class GameTimer>) _gameTimer,
        (Reference<class MobilPointsFly>) _mobilPointsFly,
        (Reference<class ParticlesController>) _particlesController,
        (Reference<class PrefabsController>) _prefabsController,
        (Reference<class SquadsController>) _squadsController)
    FIELDS((Link<Canvas>) canvas)  // over which points fly

    void Restore(const GameplayEnvironmentArgs& args);  // these and no others

    void OnWake() override;
    void OnEnabled() override;

private:
    struct ExplosiveObj {
        Link<SceneObject> gameObj;
        int64_t tickLive;
        bool hasExploded = false;
    };

    void OnTick();
    void OnExplosiveActivate(Ref<ExplosiveActivateArgs> args);
    void OnAidKitCreate(Ref<AidKitCreateArgs> args);
    void OnHealByAidKit(int aidKitId);
    void OnFlameObjectCreate(Ref<FlameObjectCreateArgs> args);
    void OnFlyMobilePoints(Ref<FlyMobilePointsArgs> args);
    void OnMineObjectCreate(Ref<MineObjectCreateArgs> args);
    void OnDamageByMine(int mineId);

    // Copies it onto the ground, or nothing when there is none.
    SceneObject* Place(const SceneObject* prefab, Vector2 position, SceneObject* parent = nullptr);

    using Things = std::map<int, Link<SceneObject>>;  // by the server's number
    static SceneObject* TakeOut(Things& things, int id);

    std::vector<ExplosiveObj> _explosives;
    Things aidKits, mines, _flames;
    int _lastFlame = 0;  // these the server doesn't number
};

}
