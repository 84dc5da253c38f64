#include "client/arena/controllers/gameplay_environment_controller.h"
#include "client/arena/controllers/player_controller.h"
#include "client/arena/ui/mobil_points_fly.h"
#include "client/rpc/battle_user/match_restore.h"
#include "client/rpc/battle_user/tactical.h"
#include "client/ui/game_timer.h"
#include "tests/support/arena_test.h"

namespace Kestrova::Client {

class ArenaObjects : public ArenaTest {
protected:
    static void Tick(int times) {
        while (times-- > 0) FindFirst<GameTimer>()->Tick();
    }
    void Stand(WarringGroup side, Vector2 place) {  // a squad that sees 40 around itself
        calls->OnPlaySpawnCard(SquadOf(++squads, SquadInfo::SquadType::Rookie, place), side);
        calls->OnUpdateFowRadius(squads, 40);
    }

    int squads = 0;
};

TEST_F(ArenaObjects, ExplosivesGoOffAfterTheirTicks) {
    calls->OnExplosiveActivate(New<ExplosiveActivateArgs>(Vector2{0, 0}, 3));
    calls->OnExplosiveActivate(New<ExplosiveActivateArgs>(Vector2{20, 0}, 5));
    auto explodes = [] { return FindByName("Explosive")->Get<Animator>()->Flag("explosion"); };
    Tick(2);
    EXPECT_FALSE(explodes());
    Tick(1);
    EXPECT_TRUE(explodes());
    Tick(5);
    EXPECT_EQ(CountShown("Explosive"), 2);
    Tick(1);
    EXPECT_EQ(CountShown("Explosive"), 1);
    Tick(2);
    EXPECT_EQ(CountShown("Explosive"), 0);
}

TEST_F(ArenaObjects, MinesAndFiresAreSeenOnlyByWhoIsNear) {
    calls->OnMineObjectCreate(New<MineObjectCreateArgs>(Vector2{0, 0}, 1));
    calls->OnMineObjectCreate(New<MineObjectCreateArgs>(Vector2{0, 0}, 1));
    calls->OnFlameObjectCreate(New<FlameObjectCreateArgs>(Vector2{0, 5}, 2.f, 12.f));
    calls->OnAidKitCreate(New<AidKitCreateArgs>(Vector2{0, 0}, 1));
    Stand(WarringGroup::Enemy, {0, 10});
    game.Pass(0.2f);
    EXPECT_EQ(CountShown("Mine"), 0);
    EXPECT_EQ(CountShown("Flame"), 0);
    EXPECT_EQ(CountShown("AidKit"), 1) << "from anywhere";
    Stand(WarringGroup::Player, {0, -40});
    game.Pass(0.2f);
    EXPECT_EQ(CountShown("Mine"), 1);
    EXPECT_EQ(CountShown("Flame"), 0) << "it is 45 away";
    Stand(WarringGroup::Player, {0, -20});
    game.Pass(0.2f);
    EXPECT_EQ(CountShown("Flame"), 1);

    calls->OnDamageByMine(New<DamageByMineArgs>(1, List<int>(), 0.f));
    calls->OnHealByAidKit(New<HealByAidKitArgs>(1, 2, 10));
    game.Pass(2);
    EXPECT_EQ(CountShown("Mine") + CountShown("Flame") + CountShown("AidKit"), 0);
}

TEST_F(ArenaObjects, BoatsOfALaneLandInTheHarbour) {
    Enter("arena_event_1");
    for (int boats : {1, 2, 2}) {  // there is no third one
        FindFirst<PlayerController>()->ActivateCardAtLane(CardInfo::CardType::DeployAssaultBoat,
                                                          BattleInfo::Lane::Left);
        EXPECT_EQ(CountShown("Left1") + CountShown("Left2"), boats);
    }
    game.Pass(2.1f);
    EXPECT_EQ(CountShown("Left1") + CountShown("Left2"), 0);
}

TEST_F(ArenaObjects, AreSeenByTheLightOfFlares) {
    calls->OnMineObjectCreate(New<MineObjectCreateArgs>(Vector2{0, 0}, 1));
    game.Pass(0.2f);
    EXPECT_EQ(CountShown("Mine"), 0);
    calls->OnPlayTacticalCardWithPosList(New<PlayTacticalCardWithPosListArgs>(
        CardInfo::CardType::TacticalFlares, List<Vector2>{{5, 0}}, 0, WarringGroup::Player));
    game.Pass(4);
    EXPECT_EQ(CountShown("Mine"), 1);
    game.Pass(12);
    EXPECT_EQ(CountShown("Mine"), 0);
}

TEST_F(ArenaObjects, ARestoredMatchHasOnlyItsOwn) {
    Stand(WarringGroup::Player, {0, 0});
    calls->OnAidKitCreate(New<AidKitCreateArgs>(Vector2{0, 0}, 1));
    calls->OnFlameObjectCreate(New<FlameObjectCreateArgs>(Vector2{0, 5}, 1.f, 12.f));
    auto things = New<GameplayEnvironmentArgs>();
    things->aidKits = {New<AidKitCreateArgs>(Vector2{10, 0}, 2)};
    things->flame = {New<FlameObjectCreateArgs>(Vector2{0, 5}, 3.f, 12.f)};
    FindFirst<GameplayEnvironmentController>()->Restore(*things);
    EXPECT_EQ(CountShown("AidKit"), 1);
    game.Pass(1.5f);
    EXPECT_EQ(CountShown("Flame"), 1) << "although the one before it would be out by now";
}

TEST_F(ArenaObjects, MinesOfARestoredMatchStayWhereTheyLay) {
    Stand(WarringGroup::Player, {0, 0});
    auto things = New<GameplayEnvironmentArgs>();
    for (int id : {1, 2}) {
        things->mines = {New<MineObjectCreateArgs>(Vector2{0, 10.f * id}, id)};
        calls->OnMineObjectCreate(things->mines[0]);
    }
    game.Pass(1);
    FindFirst<GameplayEnvironmentController>()->Restore(*things);
    game.Pass(0.05f);
    EXPECT_EQ(CountShown("Mine"), 1);
    EXPECT_EQ(FindByName("Mine")->Find("Body/Model")->LocalScale(), Vector3(1, 1, 1)) << "it doesn't come up anew";
}

TEST_F(ArenaObjects, GainedPointsFlyToTheOthers) {
    auto& flying = *FindFirst<MobilPointsFly>();
    int arrived = 0, ended = 0;
    flying.Fly({.countToFly = 3, .endPos = {100, 50}, .timeDelayRecycle = 0.1f, .time = 0.5f,
                .funcEndOnePart = [&] { ++arrived; }, .funcEndAll = [&] { ++ended; }});
    EXPECT_EQ(flying.showFlyPoint->ChildCount(), 3);
    game.Pass(0.4f);
    EXPECT_EQ(arrived, 0);
    game.Pass(0.2f);
    EXPECT_EQ(arrived, 3);
    EXPECT_EQ(ended, 1);
    game.Pass(0.2f);
    EXPECT_EQ(flying.showFlyPoint->ChildCount(), 0);
}

}
