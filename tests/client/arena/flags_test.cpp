#include "client/arena/battleparts/flag_visualizer.h"
#include "client/arena/battleparts/flags_controller.h"
#include "client/arena/controllers/arena_loader.h"
#include "client/rpc/battle_user/battle_user.h"
#include "client/rpc/battle_user/match_restore.h"
#include "common/triggers/trigger_system.h"
#include "engine/scenes/find.h"
#include "tests/support/fresh_core.h"

namespace Kestrova::Client {

using Side = WarringGroup;
using FlagType = BattleInfo::FlagType;

class Flags : public testing::Test {
protected:
    void SetUp() override {
        game.Start<TriggerSystem>();
        game.Get<TriggerSystem>()->SetBoolParameter(TriggerBoolParameters::is_completed_step_0, true);
        EnterFrom(BattleInfo::ArenaSide::Front);
    }

    void EnterFrom(BattleInfo::ArenaSide side) {
        ArenaLoader::arenaSide = side;
        game.Content("scenes/test", "Battle: FlagsController + AudioManager audioDBs=battle\n"
                                    "References use=catalogues/all\nField use=arenas/field\n");
        Scenes::Load("test");
        game.Frames(2);
        for (auto& flag : FindFirst<FlagsController>()->flags) flag->SetActiveFlag(true);
        game.Frames(1);
        game.TakeLog();
    }
    Flag& Get(FlagType type) { return *FindFirst<FlagsController>()->GetFlagByType(type)->Get<Flag>(); }
    FlagVisualizer& Look() { return *Get(FlagType::Center).Get<FlagVisualizer>(); }
    void Pass(float seconds) { game.Pass(seconds); }
    float Cloth() { return Look().flagRenderer->object->LocalScale().y; }
    float Ring() { return Look().capturingCircle->IsActive() ? Look().capturingCircleFill->fill : -1; }
    void Take(Side side, float seconds, bool toNeutral = false) {
        game.Get<BattleUser>()->OnFlagCapturing(New<FlagCapturingArgs>(FlagType::Center, seconds, toNeutral, side));
    }
    void Restore(Side taker, float passed, float all, Side owner) {
        Get(FlagType::Center).OnFlagCapturingRestore(New<FlagCapturingRestoreArgs>(
            FlagType::Center, passed, all, false, taker, CardInfo::Nation::USA, owner));
    }

    FreshCore game;
};

TEST_F(Flags, FillWithTheColourOfWhoTakesThem) {
    EXPECT_EQ(Cloth(), 0);
    Take(Side::Enemy, 4);
    Pass(2);
    EXPECT_NEAR(Cloth(), 0.5f, 0.02f);
    EXPECT_NEAR(Ring(), 0.5f, 0.02f);
    Take(Side::Player, 2);  // from there on
    Pass(1);
    EXPECT_NEAR(Cloth(), 0.75f, 0.02f);
    game.Get<BattleUser>()->OnFlagStopCapturingChange(FlagType::Center);
    EXPECT_EQ(Ring(), -1);
    Pass(2);
    EXPECT_NEAR(Cloth(), 0.75f, 0.02f);

    auto args = New<FlagCapturedArgs>();
    args->flagType = FlagType::Center;
    args->warringGroup = Side::Player;
    args->nation = CardInfo::Nation::Germany;
    Take(Side::Player, 4);  // word of it came late
    Pass(1);
    game.Get<BattleUser>()->OnFlagCaptured(args, false);
    Pass(1);
    EXPECT_EQ(Get(FlagType::Center).currentWarringGroup, Side::Player);
    EXPECT_EQ(Cloth(), 1);
    EXPECT_TRUE(Look().signFlag->object->IsActive());

    Take(Side::Player, 1, true);
    Pass(1.1f);
    EXPECT_EQ(Get(FlagType::Center).currentWarringGroup, Side::Neutral) << "so it earns no medal";
    EXPECT_EQ(Cloth(), 0);
    EXPECT_FALSE(Look().signFlag->object->IsActive());

    Take(Side::Player, 1);  // he had come back before it was lost, but the line is slow
    Pass(1.1f);
    EXPECT_EQ(Get(FlagType::Center).currentWarringGroup, Side::Player);
    EXPECT_TRUE(Look().signFlag->object->IsActive());

    Take(Side::Player, 1, true);
    Pass(0.9f);
    Take(Side::Enemy, 1);  // told a moment early
    EXPECT_FALSE(Look().signFlag->object->IsActive()) << "his nation in the enemy's colour";
}

TEST_F(Flags, GoOnInARestoredMatch) {
    Restore(Side::Enemy, 4, 10, Side::Neutral);
    EXPECT_NEAR(Ring(), 0.4f, 0.01f);
    Pass(6.1f);
    EXPECT_EQ(Cloth(), 1);
    EXPECT_EQ(Ring(), -1);
    Restore(Side::Player, 10, 10, Side::Player);
    EXPECT_EQ(Get(FlagType::Center).currentWarringGroup, Side::Player) << "which earns a medal";
    EXPECT_EQ(Ring(), -1);
    Restore(Side::Neutral, 0, 10, Side::Neutral);
    EXPECT_EQ(Cloth(), 0);
    Restore(Side::Player, 0, 0, Side::Enemy);
    EXPECT_EQ(Cloth(), 1);
    EXPECT_EQ(game.TakeLog(), "warning: <b>[FlagVisualizer]</b> No time to take \"Center\"\n");
}

TEST_F(Flags, AtTheBasesBelongToWhoStandsThere) {
    EXPECT_EQ(Get(FlagType::MainPlayer).currentWarringGroup, Side::Player);
    EXPECT_EQ(Get(FlagType::MainEnemy).currentWarringGroup, Side::Enemy);
    EnterFrom(BattleInfo::ArenaSide::Back);
    EXPECT_EQ(Get(FlagType::MainPlayer).currentWarringGroup, Side::Enemy);
    EXPECT_EQ(Get(FlagType::MainEnemy).currentWarringGroup, Side::Player);
}

}
