#include "client/arena/battleparts/free_fly_camera_handler.h"
#include "client/arena/battleparts/squad.h"
#include "client/arena/battleparts/squad_closup_view.h"
#include "client/arena/battleparts/view_switcher.h"
#include "client/arena/controllers/spectator_controller.h"
#include "client/arena/test_arena/test_combatants.h"
#include "client/rpc/battle_user/match_restore.h"
#include "client/rpc/profile/profile.h"
#include "engine/effects/particle_system.h"
#include "tests/support/arena_test.h"
#include "tests/support/scene_test.h"

namespace Kestrova::Client {

class BattleCamera : public SceneTest {
protected:
    void SetUp() override {
        SceneTest::SetUp();
        Show("Eye tag=MainCamera at=0,10,0: Camera isOrthographic + ViewSwitcher + MatrixBlender"
             " + FreeFlyCameraHandler");
    }
    Camera& Eye() { return *Get<Camera>("Eye"); }
    static void Key(WindowEvent::Kind kind, int key) { Fingers::Take({.kind = kind, .key = key}); }
};

TEST_F(BattleCamera, BendsFromOneLensToTheOther) {
    auto own = [&] { return Eye().Projection().columns[5]; };
    float flat = own();
    Get<ViewSwitcher>("Eye")->ChangeProjection(false, 2, true);
    EXPECT_EQ(own(), flat);
    Run(25);
    float deep = own();
    EXPECT_NE(deep, flat);
    Get<ViewSwitcher>("Eye")->ChangeProjection(true, 2, false);
    EXPECT_NEAR(own(), deep, 0.0001f);
    Run(10);
    EXPECT_NEAR(own(), flat + (deep - flat) / 16, 0.01f) << "half of the time";
    Run(12);
    EXPECT_EQ(own(), flat);
}

TEST_F(BattleCamera, FliesFreely) {
    auto place = [&] { return Eye().object->WorldPosition(); };
    Key(WindowEvent::KeyDown, 'w');
    Run();
    EXPECT_NEAR(place().z, 10, 0.01f) << "100 units a second";
    Key(WindowEvent::KeyDown, WindowEvent::LeftShift);
    Run();
    EXPECT_NEAR(place().z, 10 + 1.1f * 25, 0.01f);
    Run(40);
    float before = place().z;
    Run();
    EXPECT_NEAR(place().z, before + 100, 0.1f) << "no faster than that";
    Key(WindowEvent::KeyUp, 'w');
    Key(WindowEvent::KeyDown, 'e');
    Run();
    EXPECT_EQ(place().y, 10);
    Key(WindowEvent::KeyDown, WindowEvent::RightButton);
    Run();
    EXPECT_GT(place().y, 10);
    Move({100, 40});
    EXPECT_NE(Eye().object->LocalAngles(), Vector3());
}

class ModelsAlone : public SceneTest {};

TEST_F(ModelsAlone, ATanksTracksRunWhileItDrives) {
    Show("Tank use=combatants/TigerTank");
    auto& tank = *Get<Combatant>("Tank");
    auto run = [&] { return Get<ModelRenderer>("Model")->OwnMaterial()->offsets["_MainTex"].x; };
    Run(5);
    EXPECT_EQ(run(), 0);
    tank.hasSteps = true;
    Run(5);
    EXPECT_NEAR(run(), 3, 0.01f) << "six links a second";
    tank.hasSteps = false;
    Run(5);
    EXPECT_NEAR(run(), 3, 0.01f);
}

TEST_F(ModelsAlone, FireWithoutABattle) {
    Show("Gun: Test_CombatantAttack isAttack bullet=sample/bullet timeBulletFly=2 deleay=0.5");
    auto bullets = [] { return FindAll<TestArena::Test_Bullet>().size(); };
    Run(3);
    EXPECT_EQ(bullets(), 0u);
    Run(3);
    EXPECT_EQ(bullets(), 1u);
    Run(10);
    EXPECT_EQ(FindFirst<TestArena::Test_Bullet>()->object->WorldPosition().x, 0);
    EXPECT_GT(FindFirst<TestArena::Test_Bullet>()->object->WorldPosition().z, 80);
    Get<TestArena::Test_CombatantAttack>("Gun")->isAttack = false;
    Run(40);
    EXPECT_EQ(bullets(), 0u) << "each ends after 3 seconds";
}

using ArenaViews = ArenaTest;

TEST_F(ArenaViews, ASquadIsSeenFromNearby) {
    calls->OnPlaySpawnCard(SquadOf(5, SquadInfo::SquadType::Rookie, {30, 20}), WarringGroup::Player);
    auto& squad = *field->GetSquadById(5);
    auto& view = *FindFirst<SquadClosupView>();
    auto& eye = *Camera::Main();
    auto start = eye.object->WorldPosition();
    auto isBack = [&] { return (eye.object->WorldPosition() - start).Length() < 0.01f && eye.isOrthographic; };

    view.DisplayView(squad, false);
    game.Pass(1.8f);
    EXPECT_FALSE(eye.isOrthographic);
    auto way = eye.object->WorldPosition() - squad.Position();
    EXPECT_NEAR(way.y, 80, 0.1f);
    EXPECT_LT(way.z, 0) << "from the player's side";
    game.Pass(3);
    EXPECT_TRUE(view.IsCameraMovingBack());
    game.Pass(1.7f);
    EXPECT_FALSE(view.IsDisplayed());
    EXPECT_TRUE(isBack());

    for (float seconds : {0.f, 0.62f, 3.f}) {  // the way back takes as long as the way there
        SCOPED_TRACE(seconds);
        view.DisplayView(squad, true);
        game.Pass(seconds);
        view.Close();
        game.Pass(std::min(1.5f, std::max(0.f, seconds - 0.12f)) + 0.4f);
        EXPECT_TRUE(isBack());
        game.Pass(1.6f);
        EXPECT_FALSE(view.IsDisplayed());
    }
}

TEST_F(ArenaViews, ASpectatorOnlyWatches) {
    auto snapshot = New<GetRestoreMatchDataArgs>();
    snapshot->spectatorsCount = 3;
    calls->OnGetRestoreMatchData(snapshot);
    auto& watching = *FindFirst<SpectatorController>();
    EXPECT_TRUE(watching.eyeImage->IsActive());
    EXPECT_EQ(watching.eyeText->text, "3");
    EXPECT_FALSE(watching.overlay->IsActive());
    game.Get<Profile>()->OnFinishBattle();
    game.Frames(3);
    EXPECT_TRUE(FindFirst<SpectatorController>()) << "a player waits for his result";

    snapshot->isSpectator = true;
    snapshot->spectatorsCount = 0;
    calls->OnGetRestoreMatchData(snapshot);
    EXPECT_FALSE(watching.eyeImage->IsActive());
    EXPECT_TRUE(watching.overlay->IsActive());
    game.Pass(1.5f);
    game.Tap(*watching.exitBtn);
    EXPECT_TRUE(game.Await([this] { return server.Await("battleUser.battleExit", 1, 0); }));
    game.Frames(3);
    EXPECT_FALSE(FindFirst<SpectatorController>());

    Enter("arena_1");
    calls->OnGetRestoreMatchData(snapshot);
    game.Get<Profile>()->OnFinishBattle();
    game.Frames(3);
    EXPECT_FALSE(FindFirst<SpectatorController>());
}

}
