#include "client/arena/simulation/player_points_controller.h"
#include "tests/support/simulated_battle.h"

namespace Kestrova::Client {

class SimulatedCards : public SimulatedBattle {
protected:
    SimulatedCards() { Start(0); }
    void Start(std::optional<int> step) {
        Begin(step);
        AddBases();
        points = &battle->Make<PlayerPointsController>(*battle, firstBattles->Hand(0));
        battle->playerPoints = points;
        points->OnMatchStarted();
        player = state->GetPlayer(Player);
        player->mobilizationPoints = 10;
        tick = 0;
        Told();
    }
    void Play(CardType card, Lane lane) { battle->cards.Activate(New<CardActivationInfo>(card, lane)); }
    void PlayAt(CardType card, Vector2 place) {
        battle->cards.Activate(New<CardActivationInfoWithPos>(card, place, 0));
    }
    // As if the card's own time to deploy were over
    void Effect(CardType card, Vector2 place, WarringGroup side = WarringGroup::Player) {
        battle->cards.PlayTactical(CardActivationInfoWithPos(card, place, 0), side);
    }
    // The ticks on which that was told: "3 14 25"
    std::string TicksOf(const std::string& call) {
        std::string ticks;
        std::istringstream lines(Told(" " + call));
        for (std::string line; std::getline(lines, line);)
            ticks += (ticks.empty() ? "" : " ") + line.substr(0, line.find(' '));
        return ticks;
    }
    // A squad that stays where it is, and lets others live
    TutorialSquad& Put(Vector2 place, WarringGroup side, CardType card = CardType::DeployTwoShermans) {
        auto& squad = Add(card, place, side);
        squad.isActive = false;
        squad.nonMoved = true;
        return squad;
    }

    PlayerPointsController* points;
    Ref<GameState::Player> player;
};

TEST_F(SimulatedCards, ArePaidAndComeAfterTheirTime) {
    auto rookie = battle->setup.cards[CardType::DeployRookie];
    player->mobilizationPoints = rookie->price - 1;
    Play(CardType::DeployRookie, Lane::Left);
    EXPECT_EQ(Told(), "");
    EXPECT_EQ(player->hand.Count(), 4);

    player->mobilizationPoints = 10;
    Play(CardType::DeployRookie, Lane::Left);
    EXPECT_EQ(player->mobilizationPoints, 10 - rookie->price);
    EXPECT_FALSE(player->hand.Contains(CardType::DeployRookie));
    EXPECT_EQ(TicksOf("AddCardToDeploy"), "0");
    Ticks(rookie->deployTime * 10 - 1);
    EXPECT_EQ(TicksOf("PlaySpawnCard"), "");
    Ticks(1);
    EXPECT_EQ(TicksOf("PlaySpawnCard"), std::to_string(rookie->deployTime * 10));
    EXPECT_TRUE(battle->squads.squadsList.back()->squadMovementController.isMoving);
    Ticks(40);
    EXPECT_EQ(player->hand.Count(), 4);
}

TEST_F(SimulatedCards, WaitOnceNobodyCountsTheirTimeDown) {
    Play(CardType::DeployRookie, Lane::Left);
    battle->cards.Disable();
    Ticks(100);
    EXPECT_EQ(player->deploy.Count(), 1);
}

TEST_F(SimulatedCards, StartTheRefillAnewFromFullPoints) {
    Ticks(60);
    Told();
    tick = 0;
    Play(CardType::DeployRookie, Lane::Left);
    Ticks(16);
    EXPECT_EQ(TicksOf("UpdateMobilPoints"), "0 16");
}

TEST_F(SimulatedCards, CommandersCostNothingAndRest) {
    auto& base = *battle->squads.baseSquads[1];
    float health = base.combatants[0].hp;
    PlayAt(CardType::CommanderInfantryOperations, {0, 0});
    EXPECT_EQ(player->mobilizationPoints, 10);
    Ticks(210);
    EXPECT_LT(base.combatants[0].hp, health);
    EXPECT_EQ(TicksOf("SendCommanderRefill"), "201");
}

// For eight seconds each point takes 21 ticks in place of 31, also the one that is on its way.
TEST_F(SimulatedCards, CovertOperationsBringPointsFaster) {
    Start(std::nullopt);
    player->mobilizationPoints = 0;
    PlayAt(CardType::CommanderCovertOps, {0, 0});
    Ticks(120);
    auto told = [](int tick, int points, int period, int passed, const char* modifier) {
        return Format("{0} UpdateMobilPoints {{\"mobilizationPoints\":{1},\"timeToRefill\":{2},\"timerValue\":{3},"
                      "\"modifier\":{4}}}\n", tick, points, period, passed, modifier);
    };
    const char *faster = "0.6666667", *usual = "1.0";
    EXPECT_EQ(Told("UpdateMobilPoints"),
              told(11, 0, 20, 8, faster) + told(24, 1, 20, 0, faster) + told(45, 2, 20, 0, faster) +
              told(66, 3, 20, 0, faster) + told(87, 4, 20, 0, faster) + told(92, 4, 30, 8, usual) +
              told(115, 5, 30, 0, usual));
}

TEST_F(SimulatedCards, AnUnstoppableAttackHealsEachSecondAndBringsPoints) {
    for (auto side : {Player, Enemy}) {
        Start(std::nullopt);
        auto &own = Put({0, 0}, side), &other = Put({0, 60}, side == Player ? Enemy : Player);
        auto& base = battle->squads.GetBase(side)->combatants[0];
        own.combatants[0].hp = other.combatants[0].hp = base.hp = 1;
        battle->cards.PlayCommander({CardType::CommanderUnstoppableAttack, Lane::Center}, side);
        Ticks(50);
        EXPECT_LT(state->GetPlayer(side)->refillPeriodModifier, 1);
        Ticks(100);
        EXPECT_EQ(state->GetPlayer(side)->refillPeriodModifier, 1);
        EXPECT_EQ(TicksOf("HealPercent"), "11 21 31 41 51 61 71 81");
        EXPECT_NEAR(own.combatants[0].hp, 1 + 8 * 0.04f * own.hp, 0.1f);
        EXPECT_EQ(other.combatants[0].hp, 1);
        EXPECT_EQ(base.hp, 1) << "or it would never fall";
    }
}

TEST_F(SimulatedCards, AnArmoredFistProtectsVehiclesForAWhile) {
    Start(std::nullopt);
    auto& tank = Put({0, 0}, Player).combatants[0];
    auto harm = [&] {
        float before = tank.hp;
        tank.TakeDamage(50, 0);
        return before - tank.hp;
    };
    float usual = harm();
    PlayAt(CardType::CommanderArmoredFist, {0, 0});
    Ticks(12);
    EXPECT_EQ(harm(), usual - 8);
    Ticks(80);
    EXPECT_EQ(harm(), usual);
}

TEST_F(SimulatedCards, ATruckHealsWhoIsNearButNoBase) {
    Start(std::nullopt);
    battle->setup.cardToSquad[CardType::DeployRookie] = SquadInfo::SquadType::SupportTruck;
    auto& base = *battle->squads.GetBase(Player);
    auto &near = Put(base.position + Vector2{10, 10}, Player), &far = Put({0, 0}, Player);
    for (auto* squad : {&base, &near, &far}) squad->combatants[0].hp = 1;
    Put(base.position + Vector2{0, 15}, Player, CardType::DeployRookie).isActive = true;
    Ticks(40);
    EXPECT_GT(near.combatants[0].hp, 1);
    EXPECT_EQ(far.combatants[0].hp, 1);
    EXPECT_EQ(base.combatants[0].hp, 1);
}

TEST_F(SimulatedCards, AFactoryBringsPointsUpToTheCap) {
    Start(std::nullopt);
    battle->setup.cardToSquad.Set(CardType::DeployFactoryMobilPoints, SquadInfo::SquadType::FactoryMobilPoints);
    Put({0, -60}, Player, CardType::DeployFactoryMobilPoints).isActive = true;
    Ticks(250);
    EXPECT_EQ(TicksOf("FlyMobilePoints"), "100 200");
    EXPECT_EQ(player->mobilizationPoints, 10);
}

TEST_F(SimulatedCards, StrikeEverybodyElseInTheirRadius) {
    struct {
        CardType card;
        std::string hits;  // the ticks of its damage
    } cases[] = {{CardType::TacticalArtilleryAttack, "16"},
                 {CardType::TacticalPlaneAssault, "31"},
                 {CardType::TacticalFleetStrike, "11 18 22 24 27 29 30 31 41 52 63 74"}};
    for (auto& [card, hits] : cases) {
        Start(0);
        battle->setup.tacticalCards[card]->delayTime = 1.5f;
        auto &own = Put({0, 0}, Player), &enemy = Put({3, 0}, Enemy), &distant = Put({60, 0}, Enemy);
        for (auto* squad : {&own, &enemy, &distant})
            for (auto& one : squad->combatants) one.hp = one.maxHp = 10000;
        Effect(card, {0, 0});
        Ticks(120);
        EXPECT_EQ(TicksOf("SendSquadDamageSplash"), hits) << NameOf(card);
        EXPECT_EQ(own.combatants[0].hp, 10000);
        EXPECT_LT(enemy.combatants[0].hp, 10000) << NameOf(card);
        EXPECT_EQ(distant.combatants[0].hp, 10000);
    }
}

// In the first battles smoke stops whoever plays it, as gas does there, and else his enemy.
TEST_F(SimulatedCards, SmokeStopsTheFireInItsArea) {
    for (auto [step, card] : {std::pair(std::optional(0), CardType::TacticalSmokes),
                              {0, CardType::TacticalChemicalAttack}, {std::nullopt, CardType::TacticalSmokes}}) {
        Start(step);
        auto &own = Put({0, 0}, Player), &enemy = Put({3, 0}, Enemy);
        auto &stopped = step ? own : enemy, &free = step ? enemy : own;
        for (auto* squad : {&own, &enemy}) {
            squad->isActive = true;
            for (auto& one : squad->combatants) one.hp = 10000;
        }
        Effect(card, {0, 0});
        Ticks(1);
        EXPECT_FALSE(stopped.CanFire());
        EXPECT_TRUE(free.CanFire());
        stopped.position = {60, 0};
        Ticks(1);
        EXPECT_TRUE(stopped.CanFire());
        stopped.position = {0, 0};
        Ticks(card == CardType::TacticalSmokes ? 59 : 69);  // six seconds, for gas after one of delay
        EXPECT_FALSE(stopped.CanFire());
        Ticks(1);
        EXPECT_TRUE(stopped.CanFire());
    }
}

TEST_F(SimulatedCards, WhoLeavesOneSmokeMayStandInAnother) {
    Start(std::nullopt);
    auto& enemy = Put({0, 0}, Enemy);
    enemy.isActive = true;
    Effect(CardType::TacticalSmokes, {0, 0});
    Ticks(30);
    Effect(CardType::TacticalSmokes, {0, 0});
    Ticks(50);
    EXPECT_FALSE(enemy.CanFire());
    Ticks(100);
    EXPECT_TRUE(enemy.CanFire());
    EXPECT_EQ(TicksOf("SetIsAttackEnabledOnSquads"), "1 92");
}

TEST_F(SimulatedCards, WhoIsBuiltInSmokeFiresWhenItHasGone) {
    Start(std::nullopt);
    Effect(CardType::TacticalSmokes, {0, -20}, Enemy);
    Ticks(10);
    Effect(CardType::TacticalWatchtower, {0, -20});
    auto& tower = *battle->squads.squadsList.back();
    Ticks(50);
    EXPECT_TRUE(tower.isActive);
    EXPECT_FALSE(tower.CanFire());
    Ticks(20);
    EXPECT_TRUE(tower.CanFire());
    EXPECT_EQ(TicksOf("Set"), "62") << "the battle scene hears once that it may fire";
}

TEST_F(SimulatedCards, GasHarmsInfantryEachSecond) {
    Start(std::nullopt);
    auto &rookies = Put({0, 0}, Enemy, CardType::DeployRookie), &tanks = Put({5, 0}, Enemy);
    auto &soldier = rookies.combatants[0], &tank = tanks.combatants[0];
    soldier.hp = 1000;
    Effect(CardType::TacticalChemicalAttack, {0, 0});
    Ticks(120);
    EXPECT_EQ(TicksOf("SendSquadDamageSplash"), "21 31 41 51 61 71");
    EXPECT_EQ(soldier.hp, 1000 - 6 * 26);
    EXPECT_EQ(tank.hp, tank.maxHp);
}

TEST_F(SimulatedCards, ChargesGiveBackTheSpeedThatTheyLend) {
    for (auto card : {CardType::TacticalCharge, CardType::DeployRangers}) {
        Start(std::nullopt);
        auto& own = Put({0, 0}, Player);
        own.isActive = true;
        float speed = own.GetSpeed();
        if (card == CardType::DeployRangers) Put({15, 0}, Player, card).isActive = true;
        else Effect(card, {0, 0});
        Ticks(1);
        EXPECT_FLOAT_EQ(own.GetSpeed(), speed * 1.35f) << NameOf(card);
        Ticks(100);
        EXPECT_FLOAT_EQ(own.GetSpeed(), speed) << NameOf(card);
        EXPECT_EQ(TicksOf("SpeedModifier"), card == CardType::DeployRangers ? "1 1 50 50" : "1 82");
    }
}

TEST_F(SimulatedCards, AirSupportHealsAsOftenAsItsSeconds) {
    Start(std::nullopt);
    auto& own = Put({0, 0}, Player);
    own.combatants[0].hp = 1;
    Effect(CardType::TacticalAirSupport, {0, 0});
    Ticks(120);
    EXPECT_EQ(TicksOf("HealPercent"), "11 22 33 44 55");
    EXPECT_GT(own.combatants[0].hp, 1);
}

TEST_F(SimulatedCards, ASquadLandsWhereItsParachutesComeDown) {
    Start(std::nullopt);
    Put({0, -20}, Player);
    Effect(CardType::TacticalRangersLanding, {0, -20});
    auto told = Told(" PlayTacticalSquadCardAtPos");
    for (Vector2 other : {Vector2{16, -20}, {-16, -20}, {0, -36}, {0, -4}}) Put(other, Player);  // come meanwhile
    Ticks(31);
    auto place = battle->squads.squadsList.back()->position;
    EXPECT_NE(place, (Vector2{0, -20})) << "somebody stands there";
    EXPECT_NE(told.find(ToJson(place)), std::string::npos) << told;
}

TEST_F(SimulatedCards, LandedSquadsWaitBeforeTheyAct) {
    Start(std::nullopt);
    Effect(CardType::TacticalRangersLanding, {0, -20});
    EXPECT_EQ(TicksOf("PlayTacticalSquadCardAtPos"), "0");
    Ticks(30);
    EXPECT_EQ(battle->squads.squadsList.size(), 2u) << "nobody can hit them in the air";
    Ticks(1);
    EXPECT_TRUE(battle->squads.squadsList.back()->isActive);
    EXPECT_EQ(TicksOf("PlaySpawnCard"), "31");

    Effect(CardType::TacticalWatchtower, {20, -20});
    auto& tower = *battle->squads.squadsList.back();
    Ticks(19);
    EXPECT_EQ(tower.waitingTimeTicks, 1);
    EXPECT_FALSE(tower.CanFire());
    Ticks(1);
    EXPECT_TRUE(tower.CanFire());

    battle->setup.cardToSquad[CardType::DeployRookie] = SquadInfo::SquadType::Zeppelin;
    Put({0, 80}, Enemy, CardType::DeployRookie);
    Told();
    Effect(CardType::TacticalRangersLanding, {0, -20});
    Ticks(40);
    EXPECT_EQ(TicksOf("NoPlayTacticalDestroyPlane"), "51") << "an airship brings down their plane";
}

TEST_F(SimulatedCards, InTheFirstBattlesTheEnemysSquadsLandAtOnceAndBuildingsHaveTheirOwnTime) {
    Effect(CardType::TacticalRangersLanding, {0, 20}, Enemy);
    auto& rangers = *battle->squads.squadsList.back();
    EXPECT_EQ(TicksOf("PlaySpawnCard"), "0");
    Ticks(30);
    EXPECT_FALSE(rangers.isActive);
    Ticks(1);
    EXPECT_TRUE(rangers.isActive);
    EXPECT_EQ(TicksOf("UpdateFowRadius"), "31");

    auto special = New<SquadDifferences>();
    battle->setup.squadTypes[SquadInfo::SquadType::Watchtower]->squadDifferences = special;
    special->waitingTime = 5;
    special->selfDamagePercent = {3};
    Effect(CardType::TacticalWatchtower, {20, -20});
    auto& tower = *battle->squads.squadsList.back();
    EXPECT_EQ(tower.spawnData->selfDamagePercent, 3);
    Ticks(4);
    EXPECT_FALSE(tower.isActive);
    Ticks(1);
    EXPECT_TRUE(tower.isActive);
}

TEST_F(SimulatedCards, MinesWaitForTheEnemy) {
    for (auto side : {Player, Enemy}) {
        Start(std::nullopt);
        Effect(CardType::TacticalMines, {0, 0}, side);
        auto &own = Put({0, 10}, side), &enemy = Put({0, 30}, side == Player ? Enemy : Player);
        Ticks(20);
        EXPECT_EQ(TicksOf("MineObjectCreate"), side == Player ? "11 11 11" : "") << "an enemy's are hidden";
        enemy.position = {0, 15};
        Ticks(5);
        EXPECT_EQ(TicksOf("DamageByMine"), "21");
        EXPECT_EQ(own.combatants[0].hp, 720);
        EXPECT_EQ(enemy.combatants[0].hp, 720 - 210);
    }
}

TEST_F(SimulatedCards, AMineRollerClearsTheWay) {
    Start(std::nullopt);
    Effect(CardType::TacticalMines, {0, 0}, Enemy);
    Ticks(11);
    battle->setup.cardToSquad[CardType::DeployRookie] = SquadInfo::SquadType::ShieldTrawl;
    auto &roller = Put({0, 2}, Player, CardType::DeployRookie), &beside = Put({0, 10}, Player);
    Ticks(1);
    EXPECT_EQ(TicksOf("DamageByMine"), "12 12 12");
    EXPECT_EQ(roller.combatants[0].hp, 1700 - 3 * (220 / 2 - 26));
    EXPECT_EQ(beside.combatants[0].hp, 720);
}

TEST_F(SimulatedCards, ASapperLeavesHisMinesOnHisWay) {
    Start(std::nullopt);
    battle->setup.cardToSquad[CardType::DeployRookie] = SquadInfo::SquadType::Miner;
    Put({0, -20}, Player, CardType::DeployRookie).isActive = true;
    Ticks(300);
    EXPECT_EQ(TicksOf("MineObjectCreate"), "60 120 180");
}

TEST_F(SimulatedCards, AHeadShotPiercesWhoeverIsNearestToIt) {
    Start(std::nullopt);
    auto &near = Put({0, 2}, Enemy), &far = Put({0, 5}, Enemy);
    Effect(CardType::TacticalHeadShot, {0, 0});
    Ticks(16);
    EXPECT_EQ(near.combatants[0].hp, 100);
    EXPECT_EQ(far.combatants[0].hp, 720);
    Told();
    Effect(CardType::TacticalHeadShot, {0, -40});
    EXPECT_EQ(TicksOf("SendTacticalHeadShotPos"), "16");
}

TEST_F(SimulatedCards, LightningWarHelpsVehiclesOnly) {
    Start(std::nullopt);
    auto &tanks = Put({0, 0}, Player), &rookies = Put({10, 0}, Player, CardType::DeployRookie);
    float speed = tanks.GetSpeed(), damage = tanks.GetDamageAttack(), others = rookies.GetSpeed();
    Effect(CardType::TacticalBlizkrig, {0, 0});
    Ticks(1);
    EXPECT_FLOAT_EQ(tanks.GetSpeed(), speed * 1.5f);
    EXPECT_FLOAT_EQ(tanks.GetDamageAttack(), damage * 1.5f);
    EXPECT_EQ(rookies.GetSpeed(), others);
    Ticks(100);
    EXPECT_FLOAT_EQ(tanks.GetSpeed(), speed);
    EXPECT_FLOAT_EQ(tanks.GetDamageAttack(), damage);
}

TEST_F(SimulatedCards, SquadsFirstFightWhoStandsAtTheirBase) {
    for (auto step : {std::optional(0), std::optional<int>()}) {
        Start(step);
        battle->flags.Init();
        auto& intruder = Put({0, -85}, Enemy);
        intruder.isActive = true;
        for (auto& one : intruder.combatants) one.hp = one.maxHp = 1e6f;
        Ticks(2);
        battle->cards.PlaySquad({CardType::DeployDivisionGun, Lane::Left}, Player);
        auto& gun = *battle->squads.squadsList.back();
        Ticks(100);
        EXPECT_EQ(gun.squadAttackController.target == &intruder, !step);
        EXPECT_EQ(gun.squadMovementController.isMoving, bool(step));
    }
}

TEST_F(SimulatedCards, FlaresShowTheEnemyUntilTheyGoOut) {
    Start(std::nullopt);
    auto& enemy = Put({0, 20}, Enemy);
    battle->cards.PlayTactical({CardType::TacticalFlares, Lane::Center}, Player);
    Ticks(2);
    EXPECT_TRUE(enemy.GetVisible());
    Ticks(94);
    EXPECT_FALSE(enemy.GetVisible());
    EXPECT_EQ(TicksOf("NotifySquadIsLost").substr(0, 2), "96");
}

}
