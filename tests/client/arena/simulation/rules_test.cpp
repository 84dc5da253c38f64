#include "client/arena/simulation/arenas_list.h"
#include "client/arena/simulation/player_fog_of_war_controller.h"
#include "client/arena/simulation/player_points_controller.h"
#include "client/arena/simulation/sides.h"
#include "tests/support/simulated_battle.h"

namespace Kestrova::Client {

TEST(TickTimerTest, RingsOnTheTickAfterTheLast) {
    struct Case {
        int ticks;
        bool isRepeating;
        float multiplier;
        std::vector<int> rings;
    };
    for (auto& [ticks, isRepeating, multiplier, rings] : {
             Case{0, false, 1, {1}}, {3, false, 1, {4}}, {3, true, 1, {4, 8, 12}}, {3, true, 2, {2, 4, 6, 8, 10, 12}},
             {3, false, 1.25f, {4}}, {3, false, 0.8f, {}}}) {
        Event<> clock;
        std::vector<int> heard;
        int tick = 0;
        TickTimer timer(clock, [&] { heard.push_back(tick); }, isRepeating);
        timer.Start(ticks);
        timer.tickMultiplier = multiplier;
        for (tick = 1; tick <= 12; ++tick) clock();
        EXPECT_EQ(heard, rings) << ticks << " " << multiplier;
    }
}

TEST(TickTimerTest, BeginsAnewAfterAPause) {
    Event<> clock;
    int rings = 0;
    TickTimer timer(clock, [&] { ++rings; });
    timer.Start(5);
    for (int i = 0; i < 4; ++i) clock();
    EXPECT_EQ(timer.GetCurrentTick(), 4);
    timer.Pause();
    for (int i = 0; i < 9; ++i) clock();
    timer.Reset();
    for (int i = 0; i < 5; ++i) clock();
    EXPECT_EQ(rings, 0);
    clock();
    EXPECT_EQ(rings, 1);
}

TEST(SidesTest, SeeTheFieldFromTheirOwnEnd) {
    using enum BattleInfo::Lane;
    using FlagType = BattleInfo::FlagType;
    for (auto [x, player, enemy] : {std::tuple{-27.f, Left, Right}, {-26, Center, Center}, {26, Center, Center},
                                    {27, Right, Left}}) {
        EXPECT_EQ(GetLaneByPointX(x, WarringGroup::Player), player) << x;
        EXPECT_EQ(GetLaneByPointX(x, WarringGroup::Enemy), enemy) << x;
    }
    EXPECT_EQ(GetFlagTypeByLane(Left, WarringGroup::Player), FlagType::Left);
    EXPECT_EQ(GetFlagTypeByLane(Left, WarringGroup::Enemy), FlagType::Right);
    EXPECT_EQ(GetFlagTypeByLane(None, WarringGroup::Enemy), FlagType::Center);
}

// What the lessons of the first battles count on.
TEST_F(SimulatedBattle, TheArenaSuitsTheFirstBattles) {
    auto& arena = *Begin().setup.arena;
    EXPECT_EQ(arena.mobilizationPointsCap, 10);
    EXPECT_EQ(arena.spawnInfo.Count(), 6);
    for (auto lane : {Lane::Left, Lane::Center, Lane::Right})
        for (auto side : {Player, Enemy}) {
            auto place = battle->spawnPoints.GetSpawnPointVector(lane, side);
            EXPECT_EQ(GetLaneByPointX(place.x, side), lane);
            EXPECT_EQ(place.y < 0, side == Player);
        }
    EXPECT_EQ(battle->spawnPoints.GetSpawnPointVector(SquadInfo::SpawnPointType::None, Enemy),
              battle->spawnPoints.GetSpawnPointVector(Lane::Center, Player));
    EXPECT_EQ(ArenasList().GetArenaInfoByKey("arena_99"), nullptr);
    std::map<std::string, int> prices;
    for (auto& card : Server::ReadData("login/cards.json")) prices[card["key"]] = card["price"];
    EXPECT_GE(arena.mobilizationPointsStart - prices["DeployRookie"] + 3, prices["DeployTwoShermans"]);
}

TEST(ArenasListTest, TakesNumbersThatAreWrittenAsTexts) {
    auto arena = ArenasList::Read(R"([{"key": "5", "mobilizationPointsCap": "10", "flagsPosition": [
        {"flagType": "Left", "position": ["1.5", 2]}]}])")[0];
    EXPECT_EQ(arena->key, "5");
    EXPECT_EQ(arena->mobilizationPointsCap, 10);
    EXPECT_EQ(arena->flagsPosition[0]->position, Vector2(1.5f, 2));
}

TEST_F(SimulatedBattle, PlayerDecksKnowTheirCommanderAndLevels) {
    Map<CardType, Ref<CardProfile>> cards = {{CardType::DeployRookie, New<CardProfile>(3, 1, false)}};
    auto decks = New<DecksData>();
    decks->cards = {{}, {CardType::DeployRookie, CardType::CommanderCovertOps}};
    PlayerDecks player(cards, {{CardInfo::Nation::USA, decks}});
    auto commander = New<CardData>();
    commander->isCommander = true;
    EXPECT_EQ(player.GetCommanderNameFromSelectedDeck({{CardType::CommanderCovertOps, commander}}),
              CardType::CommanderCovertOps);
    EXPECT_EQ(player.GetCommanderNameFromSelectedDeck({}), CardType::None);
    decks->cards.RemoveAt(0);  // a server may give a newcomer a single deck
    EXPECT_EQ(player.GetSelectedDeck().Count(), 2);
    EXPECT_EQ(player.GetCardLevel(CardType::DeployRookie), 3);
    EXPECT_EQ(player.GetCardLevel(CardType::DeploySniper), 0);
    EXPECT_THROW(player.SetSelectedDeckIndex(4), RangeException);
    EXPECT_EQ(player.GetSelectedDeckIndex(), 1);
}

class SimulatedPoints : public SimulatedBattle {
protected:
    SimulatedPoints() {
        Begin(-1);
        points = &battle->Make<PlayerPointsController>(*battle, firstBattles->Hand(-1));
        player = state->GetPlayer(Player);
        points->OnMatchStarted();
    }
    PlayerPointsController* points;
    Ref<GameState::Player> player;
};

TEST_F(SimulatedPoints, GrowUntilTheCap) {
    EXPECT_EQ(Told(),
              "0 AddCommanderCard {\"commander\":\"None\"}\n"
              "0 AddCardsToHand {\"cards\":[\"DeployDivisionGun\",\"DeployBrowningMan\",\"DeployTwoShermans\","
              "\"DeployRookie\"],\"currentTick\":0}\n");
    player->mobilizationPoints = 8;
    Ticks(15);
    EXPECT_EQ(player->mobilizationPoints, 8);
    Ticks(85);
    EXPECT_EQ(player->mobilizationPoints, 10);
    const std::string rest = ",\"timeToRefill\":15,\"timerValue\":0,\"modifier\":1.0}\n";
    EXPECT_EQ(Told(), "16 UpdateMobilPoints {\"mobilizationPoints\":9" + rest +
                      "32 UpdateMobilPoints {\"mobilizationPoints\":10" + rest);
}

TEST_F(SimulatedPoints, GrowTwiceAsFastWithHalfThePeriod) {
    points->refillPeriodModifier = 0.5f;
    points->OnUpdateMobilePoints();
    Ticks(8);
    EXPECT_EQ(player->mobilizationPoints, 1);
}

TEST_F(SimulatedPoints, EachPlayedCardBringsTheNext) {
    Told();
    player->hand.Remove(CardType::DeployRookie);
    points->OnPlayCard(CardType::DeployRookie);
    Ticks(40);
    EXPECT_EQ(Told("Cards"),
              "4 AddPredictCards {\"cardList\":[\"TacticalArtilleryAttack\"],\"timeToWave\":30}\n"
              "31 AddCardsToHand {\"cards\":[\"TacticalArtilleryAttack\"],\"currentTick\":15}\n");
    for (int i = 0; i < 3; ++i) points->OnPlayCard(CardType::DeployBrowningMan);
    Ticks(31);
    EXPECT_EQ(player->hand.Last(), CardType::DeployRookie) << "it comes again after the three others";
}

TEST_F(SimulatedBattle, LiftedFogComesBack) {
    Begin(1);
    AddBases();
    auto& fog = battle->Make<PlayerFogOfWarController>(*battle);
    fog.OnMatchStarted();
    Told();
    Ticks(11);
    EXPECT_TRUE(fog.isShowFogOfWar);
    EXPECT_EQ(Told("F"), "11 UpdateFowRadius {\"squadId\":0,\"radius\":80.0}\n"
                         "11 SetShowFogOfWar {\"isShowFogOfWar\":true}\n");
    fog.HideFogOfWar();
    Ticks(201);
    EXPECT_EQ(Told("F"), "11 UpdateFowRadius {\"squadId\":0,\"radius\":360.0}\n"
                         "11 SetBtnFogOfWarTime {\"timeTicks\":200}\n"
                         "62 UpdateFowRadius {\"squadId\":0,\"radius\":80.0}\n"
                         "62 SetShowFogOfWar {\"isShowFogOfWar\":true}\n"
                         "212 ChargeBtnFogOfWar\n");
    EXPECT_EQ(fog.currentCoolDownFogOfWarTick, 200);
}

}
