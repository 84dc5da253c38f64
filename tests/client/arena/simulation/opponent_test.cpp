#include <sstream>
#include "client/arena/simulation/ground.h"
#include "client/arena/simulation/player_points_controller.h"
#include "client/arena/simulation/sides.h"
#include "client/arena/simulation/tutorial_ai_block.h"
#include "tests/support/simulated_battle.h"

namespace Kestrova::Client {

// The first battles as their scene sets them up, against their scripted opponent.
class OpponentTest : public SimulatedBattle {
protected:
    void Meet(int step) {
        Begin(step);
        state->GetPlayer(Player)->mobilizationPoints = setup.arena->mobilizationPointsStart;
        battle->playerPoints = &battle->Make<PlayerPointsController>(*battle, firstBattles->Hand(step));
        AddBases();
        battle->playerPoints->OnMatchStarted();
        battle->flags.Init();
        tick = 0;
    }
    void Play(CardType card, Lane lane) { battle->cards.Activate(New<CardActivationInfo>(card, lane)); }

    // The squads that come to the enemy in so many ticks: "16 Rookie Center, "
    std::string Arrivals(int ticks) {
        std::string text;
        for (size_t known = battle->squads.squadsList.back()->squadId; ticks-- > 0;) {
            Ticks(1);
            for (auto* squad : battle->squads.squadsList) {
                if (squad->squadId <= int(known) || squad->playerType != Enemy) continue;
                known = squad->squadId;
                auto lane = GetLaneByPointX(squad->position.x, Enemy);
                text += Format("{0} {1} {2}, ", tick, squad->squadType, lane);
            }
        }
        return text;
    }
    // How the battle ends if the player does this in each tick
    std::string End(std::function<void()> play = [] {}) {
        for (tick = 0; tick < 12000; play()) {
            Ticks(1);
            for (auto* base : battle->squads.baseSquads)
                if (base->GetIsDestroyed()) return base->playerType == Player ? "lost" : "won";
        }
        return "no end";
    }
};

TEST_F(OpponentTest, PlaysByTheScriptOfTheBattle) {
    const char* scripts[] = {
        "16 Rookie Center, 102 Rookie Right, 188 Rookie Left, 274 Rookie Center, ",
        "81 TwoShermans Center, 152 DivisionGun Center, 233 BrowningMan Center, 314 Rookie Center, ",
        "1 TwoShermans Right, 101 DivisionGun Center, 203 Universal Right, 302 BrowningMan Center, "};
    for (int step : {-1, 0, 1}) {
        Meet(step);
        TutorialAIBlock::OfStep(*battle)->Run();
        EXPECT_EQ(Arrivals(320), scripts[step + 1]);
    }
    Meet(2);
    EXPECT_FALSE(TutorialAIBlock::OfStep(*battle));
    TutorialAIBlock::OfDirectControl(*battle)->Run();
    EXPECT_EQ(Arrivals(320), "121 TigerTank Center, ");
}

TEST_F(OpponentTest, AScriptMaySendASquadOrKeepIt) {
    struct Script : TutorialAIBlock {
        using TutorialAIBlock::TutorialAIBlock, TutorialAIBlock::TryToPlaySpawnCard, TutorialAIBlock::GetRandomLane;
    };
    Meet(0);
    Script script(*battle);
    script.Run();
    EXPECT_TRUE(script.isActive);
    const Vector2 goal = {0, 60}, corner = {-30, 80};
    struct Case {
        const char* name;
        bool isMove;
        std::optional<Vector2> goal;
        List<Vector2> detour;
        Vector2 passes;
    } cases[] = {
        {"stays", false, goal, nullptr, battle->spawnPoints.GetSpawnPointVector(Lane::Left, Enemy)},
        {"goes to the end of its lane", true, {}, nullptr, battle->spawnPoints.GetMovePointVector(Lane::Left, Enemy)},
        {"goes there", true, goal, nullptr, goal},
        {"goes round a corner", true, goal, {corner}, corner}};
    for (auto& c : cases) {
        script.TryToPlaySpawnCard({CardType::DeployRookie, Lane::Left}, c.isMove, c.goal, c.detour);
        auto& squad = *battle->squads.squadsList.back();
        Ticks(5);
        for (int more = 0; more < 500 && Distance(squad.position, c.passes) > 3; ++more) Ticks(1);
        EXPECT_LE(Distance(squad.position, c.passes), 3) << c.name;
        squad.TakeDamage(1e6f);
        Ticks(1);
    }
    EXPECT_NE(script.GetRandomLane(), Lane::None);
}

TEST_F(OpponentTest, AnswersTheSquadsThatFlagsBring) {
    Meet(0);
    TutorialAIBlock::OfStep(*battle)->Run();
    Add(CardType::DeployUniversal, {62, -60}).nonMoved = true;
    Add(CardType::DeployUniversal, {-62, -60}).TakeDamage(1e6f);
    Add(CardType::DeployUniversal, {-62, -60}).nonMoved = true;
    EXPECT_EQ(Arrivals(320), "81 TwoShermans Center, 152 DivisionGun Left, 233 BrowningMan Right, 314 Rookie Center, ");
}

TEST_F(OpponentTest, HasArtilleryAgainstWhoeverComesTooClose) {
    struct Case {
        CardType threat, other;
        float place;
        const char* strikes;  // in 22 seconds
    };
    for (auto [threat, other, place, strikes] : {
             Case{CardType::DeployUniversal, CardType::DeploySniper, -50, "101 "},
             {CardType::DeployUniversal, CardType::DeployRookie, 95, "101 221 "},
             {CardType::DeploySniper, CardType::DeployRookie, -50, ""}}) {
        Meet(1);
        TutorialAIBlock::OfStep(*battle)->Run();
        for (auto card : {threat, other}) {
            auto& squad = Add(card, {0, place});
            squad.position.y = place;
            squad.nonMoved = true;
            for (auto& one : squad.combatants) one.hp = 1e6f;
        }
        Told();
        Ticks(225);
        std::istringstream told(Told("TacticalArtilleryAttack"));
        std::string times;
        for (std::string line; std::getline(told, line);) times += line.substr(0, line.find(' ') + 1);
        EXPECT_EQ(times, strikes);
    }
}

TEST_F(OpponentTest, LosesAgainstWhoeverFollowsTheGuide) {
    for (auto lane : {Lane::Left, Lane::Center, Lane::Right}) {
        Meet(-1);
        Play(CardType::DeployRookie, lane);
        TutorialAIBlock::OfStep(*battle)->Run();
        EXPECT_EQ(End([&] {
            if (tick == 60) Play(CardType::DeployTwoShermans, lane);
        }), "won") << NameOf(lane) << " " << tick;
    }
    for (int step : {0, 1}) {
        Meet(step);
        TutorialAIBlock::OfStep(*battle)->Run();
        EXPECT_EQ(End([&] {
            auto hand = state->GetPlayer(Player)->hand.Copy();
            if (tick % 60 == 1)
                for (auto card : hand) Play(card, Lane::Center);
        }), "won") << step << " " << tick;
    }
}

TEST_F(OpponentTest, WinsAgainstWhoeverDoesNothing) {
    for (int step : {-1, 0, 1}) {
        Meet(step);
        TutorialAIBlock::OfStep(*battle)->Run();
        EXPECT_EQ(End(), "lost") << step << " " << tick;
    }
}

}
