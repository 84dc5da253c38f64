#pragma once
#include "common/base_behaviour.h"
#include "engine/scenes/template.h"

// What lets models fire and walk without a battle: content/scenes/test_arena.
namespace Kestrova::Client::TestArena {

// Ends its object after some seconds.
class Test_Bullet : public BaseBehaviour {
public:
    CLASS(Test_Bullet, BaseBehaviour)

    void ChangeTime(float newTime) { time = newTime; }
    void StartDie();
    void Die() { Destroy(object); }

private:
    float time = 3;
};

// Fires straight ahead, again and again.
class Test_CombatantAttack : public BaseBehaviour {
public:
    CLASS(Test_CombatantAttack, BaseBehaviour)
    FIELDS(
        (bool) isAttack,
        (const Template*) startFire,  // at the muzzle, which is called StartShoot; else it is this object
        (const Template*) bullet,
        (float) timeBulletFly,
        (float) deleay,  // between two shots
        (float, 1) startFireDeathDelay)

    bool Fire();  // false when it can't or may not
    void OnBegin() override;

protected:
    virtual void Fly(SceneObject* go, Vector3 target);

private:
    Routine FireOn();
    SceneObject* MakeAtMuzzle(const Template& made, float seconds);

    SceneObject* strtBullet = nullptr;
};

// Fires in an arc.
class Test_CombatantAttackHeavy : public Test_CombatantAttack {
public:
    CLASS(Test_CombatantAttackHeavy, Test_CombatantAttack)
    FIELDS((float, 30) arc)  // how high it rises

protected:
    void Fly(SceneObject* go, Vector3 target) override;
};

class Test_CombatantMove : public BaseBehaviour {
public:
    CLASS(Test_CombatantMove, BaseBehaviour)
    FIELDS((bool) isMove, (float, 5) speed)  // units a second

    void OnBegin() override {
        if (isMove) Move();
    }
    void Move();
};

}
