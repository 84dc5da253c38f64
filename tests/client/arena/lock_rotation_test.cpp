#include "client/arena/battleparts/lock_rotation.h"
#include "engine/effects/particle_system.h"
#include "engine/space/rotation.h"
#include "tests/support/scene_test.h"

namespace Kestrova::Client {

using LockRotationTest = SceneTest;

TEST_F(LockRotationTest, HoldsTheObject) {
    Show("Camera tag=MainCamera angles=40,100,0: Camera\n"
         "Parent angles=0,70,0\n"
         "    Fixed: LockRotation euler=10,20,0\n"
         "    Facing: LockRotation toCamera\n"
         "    Heading: LockRotation toCamera inXZAxis euler=5,10,0\n"
         "Turning: LockRotation inXZAxis inXZAxisChangeY euler=0,30,0");
    Run();
    auto expect = [](const char* name, Vector3 angles) {
        Vector3 seen = FindByName(name)->WorldRotation().Angles();
        EXPECT_NEAR(seen.x, angles.x, 0.01f) << name;
        EXPECT_NEAR(seen.y, angles.y, 0.01f) << name;
    };
    expect("Fixed", {10, 20, 0});
    expect("Facing", {40, 100, 0});
    expect("Heading", {5, 110, 0});
    expect("Turning", {0, 60, 0});  // in two frames
}

TEST_F(LockRotationTest, TurnsAnEffectForWhoLooksFromTheOtherSide) {
    Show("Camera tag=MainCamera angles=58,180,0: Camera\n"
         "Effect angles=0,70,0: ArenaEffectLockRotation onStart inXZAxis transformsToRotate=Arrow particlesToRotate=Dust\n"
         "    Arrow angles=20,0,0\n"
         "    Dust: ParticleSystem");
    auto seen = FindByName("Arrow")->WorldRotation().Angles();
    EXPECT_NEAR(seen.x, 20, 0.01f);
    EXPECT_NEAR(std::abs(seen.y), 180, 0.01f);
    EXPECT_NEAR(std::abs(Get<ParticleSystem>("Dust")->startRotation), 3.1416f, 0.001f);
}

}
