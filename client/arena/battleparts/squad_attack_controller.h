#pragma once
#include <memory>
#include "base/values/mortal.h"
#include "common/data/squad.h"
#include "engine/space/vector3.h"

namespace Kestrova::Client {

class Combatant;
class DependencyController;
class Squad;
struct TeslaTankAttackArgs;

// A squad's weapon, with values from its spawn data
struct WeaponState {
    int shootingTimer = 0;  // ticks until it fires
    Link<Squad> target;
    bool isSetUp = false, isAttack = false;
    int attackDelay = 0;  // ticks between two shots
    float attackRadiusMin = 0, attackRadius = 0, splashRadius = 0;
    bool isHeavy = false;  // doesn't fire on the move
    float powerDownArmor = 0;
    float selfDamagePercent = 0;  // each second
    bool ignoreArmor = false;
};

// Replays a squad's fire. The server names the target; from then on the squad fires at its own pace, and what its shots
// take away moves the target's bars only.
class SquadAttackController : public Mortal, WeaponState {
public:
    static std::unique_ptr<SquadAttackController> Make(SquadInfo::SquadType squadType);

    virtual void Init(const DependencyController& dependencies, Squad& squad, const SquadSpawnData& data);
    virtual void UnSubscribe();

    void SetTarget(Squad* target);       // or none
    void UpdateTarget();                 // the combatants aim anew
    Combatant* GetTarget() const;        // the first one alive, or none
    void HandleShootingForce(Squad& target);    // once, at once
    void HandleShootingForce(Vector3 point);    // at something in the air
    void CheckSelfDamagePercent();

    bool isAttackEnabled = false;

protected:
    virtual void TryAttack(Squad& target);
    void PlayFire(bool& isHeard);

    Squad* _squad = nullptr;
    const DependencyController* _dependencies = nullptr;

private:
    void OnTick();
    void Shoot();
    void DamageSelf();
    void Fire(Combatant& shooter, int index, Squad& target, float damage, std::shared_ptr<bool> isHeard);
    int Pause() const;  // steps of the clock between two shots

    bool isSelfDamageEnabled = false;
    int ticksSelfDamagePercent = 0;
};

// Lightning jumps from squad to squad whenever the server says so.
class SquadTeslaTankAttackController : public SquadAttackController {
public:
    void Init(const DependencyController& dependencies, Squad& squad, const SquadSpawnData& data) override;
    void UnSubscribe() override;

private:
    void TryAttack(Squad&) override {}
    void OnTeslaTankAttack(Ref<TeslaTankAttackArgs> args);
};

}
