#include "client/arena/ui/arena_timer.h"
#include "client/arena/ui/victory_panel.h"
#include "client/rpc/battle_user/battle_user.h"
#include "client/rpc/battle_user/match_setup.h"
#include "client/ui/game_timer.h"
#include "tests/support/ui_test.h"

namespace Kestrova::Client {

class MatchClock : public UiTest {
protected:
    void SetUp() override {
        Enter("    Battle: GameTimer + AudioManager audioDBs=battle\n    References use=catalogues/all\n"
              "    Score use=widgets/battle_score\n");
        clock = FindFirst<ArenaTimer>();
        clock->TimeEnding.Add([this](WarringGroup side) { ending += NameOf(side) + " "; });
    }
    void Tick(int times = 1) {
        while (times-- > 0) FindFirst<GameTimer>()->Tick();
    }
    // The label with the time, and the words over the field if they are new
    std::string Shown() {
        std::string words = std::exchange(clock->endText->text, "");
        return clock->Get<Text>()->text + (words.empty() ? "" : " " + words);
    }
    void Stage(int ticks, int stage) {
        game.Get<BattleUser>()->OnGetMatchAddTime(New<GetMatchAddTimeArgs>(ticks, stage));
    }

    ArenaTimer* clock;
    std::string ending;
};

TEST_F(MatchClock, CountsItsLastSecondsAloud) {
    Shown();
    clock->GameStart(1801);
    Tick();
    EXPECT_EQ(Shown(), "3:00");
    Tick();
    EXPECT_EQ(Shown(), "2:59");
    Tick(1799 - 130);
    EXPECT_EQ(Shown(), "0:13");
    EXPECT_EQ(ending, "");
    Tick();
    EXPECT_EQ(Shown(), "0:12 Last seconds!");
    EXPECT_EQ(ending, "Enemy ") << "with equal bars";
    Tick(10);
    EXPECT_EQ(Shown(), "0:11");
    Tick(10);
    EXPECT_EQ(Shown(), "0:10 10");
    Tick(90);
    EXPECT_EQ(Shown(), "0:01 1");
    Tick(10);
    EXPECT_EQ(Shown(), "0:00 Time is up!");
    Tick(20);
    EXPECT_EQ(Shown(), "0:00");
}

// The line was lost when it ended.
TEST_F(MatchClock, ShowsThatNoTimeIsLeft) {
    clock->GameStart(0);
    EXPECT_EQ(Shown(), "0:00");
}

TEST_F(MatchClock, GoesOnWithTheNextStageUntilItStops) {
    Stage(300, 0);
    EXPECT_FALSE(clock->timeOverImage->IsActive()) << "no match has begun";
    clock->SetTimesAndStage({1800, 300, 600}, -1);
    clock->GameStart(100);
    EXPECT_EQ(clock->GetTimeMatch(), 170);
    Shown();
    Stage(300, 0);
    EXPECT_TRUE(clock->timeOverImage->IsActive());
    EXPECT_EQ(clock->textTimeType->text, "added");
    Tick();
    EXPECT_EQ(Shown(), "0:29 Added time:\n30 seconds");
    Stage(100, 1);
    EXPECT_EQ(clock->GetTimeMatch(), 260);
    EXPECT_EQ(clock->GetAllMatchTime(), 270);
    clock->Stop();
    Stage(500, 1);
    Tick(50);
    EXPECT_EQ(Shown(), "0:29 Sudden death!");
}

// When the match begins nobody knows whether there will be more.
TEST_F(MatchClock, CountsTheTimeOfStagesThatCameLater) {
    clock->GameStart(1);
    clock->SetTimesAndStage({1800}, -1);
    Stage(300, 0);
    EXPECT_EQ(clock->GetTimeMatch(), 180);
    Tick(100);
    EXPECT_EQ(clock->GetTimeMatch(), 190);
    Stage(600, 1);
    Tick(100);
    EXPECT_EQ(clock->GetTimeMatch(), 220);
    EXPECT_EQ(clock->GetAllMatchTime(), 270);
}

TEST_F(MatchClock, StandsStillWhereTheBattleHasAnother) {
    game.Get<BattleUser>()->OnInitTreasureBattleData(New<InitTreasureBattleDataArgs>(1800, 0));
    Shown();
    clock->GameStart(130);  // by a snapshot
    Tick(20);
    EXPECT_EQ(Shown(), "3:00");
}

TEST_F(MatchClock, BearsAServerThatForgetsStages) {
    clock->GameStart(100);
    EXPECT_EQ(clock->GetTimeMatch(), 0);
    clock->SetTimesAndStage({1800}, 1);
    EXPECT_EQ(clock->GetTimeMatch(), 170);
    EXPECT_EQ(game.TakeLog(), "warning: <b>[ArenaTimer]</b> Stage 1 has no length among 1\n");
}

class Score : public MatchClock {
protected:
    void SetUp() override {
        MatchClock::SetUp();
        score = FindFirst<VictoryPanel>();
        score->VictoryEnding.Add([this](WarringGroup side) { ending += NameOf(side) + " soon "; });
        score->VictoryBecameAlmostZero.Add([this](WarringGroup side) { ending += NameOf(side) + " now "; });
    }
    std::string Points(float player, float enemy) {
        ending = "";
        game.Get<BattleUser>()->OnUpdateVictoryPoints(player, enemy);
        return ending;
    }
    String Factor(float modifier) {
        score->OnUpdateMobilPoints(0, 0, 0, modifier);
        return score->pointsBoostText->text;
    }
    VictoryPanel* score;
};

TEST_F(Score, FillsEachBarAsTheOthersPointsGo) {
    Points(50, 20);
    EXPECT_EQ(score->player->fill->fill, 0) << "a match without a score";
    game.Get<BattleUser>()->OnSetInitialVictoryPoints(100);
    EXPECT_EQ(Points(75, 50), "");
    EXPECT_EQ(score->player->fill->fill, 0.5f);
    EXPECT_EQ(score->enemy->fill->fill, 0.25f);
    EXPECT_EQ(score->GetLosing(), WarringGroup::Enemy);
    EXPECT_EQ(score->GetEnemyVictoryPoints(), 25);
    Points(-3, 50);
    EXPECT_EQ(score->GetEnemyVictoryPoints(), 100);
    EXPECT_EQ(score->GetLosing(), WarringGroup::Player);
}

TEST_F(Score, TellsWhenSomebodyHasNearlyWon) {
    game.Get<BattleUser>()->OnSetInitialVictoryPoints(100);
    EXPECT_EQ(Points(20, 20), "");
    EXPECT_EQ(Points(15, 50), "Enemy soon ");
    EXPECT_EQ(Points(9, 15), "Player Enemy now Player soon ");
    EXPECT_EQ(Points(9, 9), "Player Enemy now Enemy Player now ");
}

TEST_F(Score, SaysHowMuchFasterPointsCome) {
    EXPECT_EQ(Factor(0.5f), "x2");
    EXPECT_EQ(Factor(0.4f), "x2.5");
    EXPECT_EQ(Factor(0.95f), "x1");
    EXPECT_EQ(Factor(0), "x1");
}

TEST_F(Score, ShowsWhoPlays) {
    auto& battle = *game.Get<BattleUser>();
    battle.OnSetPlayer("<b>Ann", New<PlayerNameMode>(), "Wolves", 120, ClanInfo::BadgeType::Badge_3);
    battle.OnSetEnemy("Bob", nullptr, "", 90, ClanInfo::BadgeType::None);
    EXPECT_EQ(score->player->playerName->text, "<b>Ann");
    EXPECT_EQ(score->player->clan->text, "Wolves");
    EXPECT_EQ(score->enemy->clan->text, "No clan");
    EXPECT_FALSE(score->enemy->clanIcon->object->IsActive());
    EXPECT_EQ(score->enemy->battlePoints->text, "90");
}

}
