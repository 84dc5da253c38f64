#include "client/arena/test_arena/test_combatants.h"
#include "client/arena/battleparts/flight_arc.h"
#include "engine/motion/moves.h"
#include "engine/scenes/scenes.h"
#include "framework/injection/catalogue.h"

namespace Kestrova::Client::TestArena {

void Test_Bullet::StartDie() {
    DoAfterDelay(time, [this] { Die(); });
}

static SceneObject* FindBelow(SceneObject& tree, std::string_view name) {
    if (tree.name.Text() == name) return &tree;
    for (auto* child : tree.ChildList())
        if (auto* found = FindBelow(*child, name)) return found;
    return nullptr;
}

void Test_CombatantAttack::OnBegin() {
    strtBullet = FindBelow(*object, "StartShoot");
    if (!strtBullet) strtBullet = object;
    if (isAttack) Start(FireOn());
}

Routine Test_CombatantAttack::FireOn() {
    do co_await Seconds(deleay);
    while (Fire());
}

SceneObject* Test_CombatantAttack::MakeAtMuzzle(const Template& made, float seconds) {
    auto* copy = Scenes::Copy(made.Top());
    copy->SetWorldPosition(strtBullet->WorldPosition());
    auto* end = copy->Add<Test_Bullet>();
    end->ChangeTime(seconds);
    end->StartDie();
    return copy;
}

bool Test_CombatantAttack::Fire() {
    if (!bullet || !isAttack) return false;
    if (startFire) MakeAtMuzzle(*startFire, startFireDeathDelay);
    Fly(MakeAtMuzzle(*bullet, 3), object->WorldPosition() + Vector3{0, 0, 200});
    return true;
}

void Test_CombatantAttack::Fly(SceneObject* go, Vector3 target) { Engine::Move(go, target, timeBulletFly); }

void Test_CombatantAttackHeavy::Fly(SceneObject* go, Vector3 target) {
    FlightArc().Fly(go, target, arc, timeBulletFly, nullptr, {});
}

void Test_CombatantMove::Move() { Engine::Move(object, object->WorldPosition() + Vector3{0, 0, 60}, 60 / speed); }

CATALOGUE(TestArena) {
    Component<Test_Bullet>();
    Component<Test_CombatantAttack>();
    Component<Test_CombatantAttackHeavy>();
    Component<Test_CombatantMove>();
}

}
