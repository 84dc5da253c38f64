#include "client/arena/simulation/ground.h"
#include "tests/support/simulated_battle.h"

namespace Kestrova::Client {

using SimulatedSquads = SimulatedBattle;
using SquadType = SquadInfo::SquadType;

TEST_F(SimulatedSquads, TheFirstBattlesAreEasy) {
    struct Case {
        std::optional<int> step;
        bool isDirect;
        float enemyBase, playerBase, sight, rookies, speed;
    };
    for (auto [step, isDirect, enemyBase, playerBase, sight, rookies, speed] :
         {Case{{}, false, 10000, 10000, 50, 170, 9.5f}, {-1, false, 2000, 4000, 350, 510, 13.3f},
          {0, false, 2800, 4000, 350, 170, 9.5f}, {1, false, 2000, 4000, 350, 170, 9.5f},
          {2, true, 162, 250, 350, 170, 9.5f}}) {
        Begin(step, isDirect);
        AddBases();
        auto& bases = battle->squads.baseSquads;
        EXPECT_EQ(bases[1]->hp, enemyBase);
        EXPECT_EQ(bases[0]->hp, playerBase);
        EXPECT_EQ(bases[0]->optics, sight);
        auto& squad = Add(CardType::DeployRookie, {0, -50});
        EXPECT_EQ(squad.squadId, 2);
        EXPECT_EQ(squad.combatants[3].hp, rookies);
        EXPECT_FLOAT_EQ(squad.GetSpeed(), speed);
    }
}

TEST_F(SimulatedSquads, AreStrongerUnderTheirCommander) {
    Begin();
    auto &usual = Add(CardType::DeployRookie, {0, -50}), &tank = Add(CardType::DeployTwoShermans, {30, -50});
    state->GetPlayer(Player)->commanderCard = CardType::CommanderCovertOps;  // infantry shoots farther and is faster
    auto& led = Add(CardType::DeployRookie, {-30, -50});
    EXPECT_EQ(led.radiusAttack, usual.radiusAttack + 5);
    EXPECT_FLOAT_EQ(led.speed, usual.speed + 1.1f);
    EXPECT_EQ(Add(CardType::DeployTwoShermans, {30, -20}).radiusAttack, tank.radiusAttack);
}

TEST_F(SimulatedSquads, CombatantsStandAroundTheFirst) {
    Begin();
    auto places = [&](CardType card) {
        std::string text;
        for (auto& one : Add(card, {0, -50}).combatants) text += Format("{0:F1},{1:F1} ", one.offset.x, one.offset.y);
        return text;
    };
    EXPECT_EQ(places(CardType::DeployBrowningMan), "0.0,0.0 ");
    EXPECT_EQ(places(CardType::DeployTwoShermans), "-7.0,0.0 7.0,0.0 ");
    EXPECT_EQ(places(CardType::DeployCommandos), "-4.0,0.0 4.0,0.0 0.0,4.0 ");
    EXPECT_EQ(places(CardType::DeployRookie), "0.0,0.0 4.0,0.0 -2.0,-3.5 -2.0,3.5 ");
}

TEST_F(SimulatedSquads, ComeWhereThereIsRoom) {
    Begin();
    CardActivationInfo card(CardType::DeployBrowningMan, Lane::None);
    auto first = battle->squads.AddSquad(card, Player)->position;
    auto second = battle->squads.AddSquad(card, Player)->position;
    EXPECT_EQ(first, (Vector2{-62, -84})) << "no lane is the left one";
    EXPECT_GT(Distance(first, second), 12);
    EXPECT_TRUE(Ground::IsFree(second));
    EXPECT_EQ(Add(CardType::DeployUniversal, {0, 0}).position.y, 30);
    EXPECT_EQ(Add(CardType::DeployUniversal, {0, 0}, Enemy).position.y, -30);
    EXPECT_EQ(battle->squads.AddSquad({CardType::DeployHealTent, Lane::Left}, Player), nullptr);
}

// Also not if both are equally near. And there is room below an airship.
TEST_F(SimulatedSquads, NeverWaitForEachOther) {
    for (auto [other, place] : {std::pair{CardType::DeployTwoShermans, Vector2{3, -13}},
                                {CardType::DeployTwoShermans, {12, 0}}, {CardType::DeployZeppelin, {0, 0}}}) {
        Begin();
        setup.cardToSquad.Set(CardType::DeployZeppelin, SquadType::Zeppelin);
        auto &first = Add(CardType::DeployTwoShermans, {0, -12}), &second = Add(other, place);
        for (auto* squad : {&second, &first}) squad->MoveTo({0, 0});
        Ticks(15);  // until then nobody decides for himself
        EXPECT_GT(first.position.y, -6) << place.x;
    }
}

TEST_F(SimulatedSquads, HelpWhoFightsWhereTheyGo) {
    Begin();
    Add(CardType::DeployTwoShermans, {0, 0});
    Add(CardType::DeployWatchtower, {0, 27}, Enemy);
    Ticks(2);
    auto& second = Add(CardType::DeployTwoShermans, {0, -26});
    second.MoveTo({0, 0});
    Ticks(15);
    EXPECT_GT(second.position.y, -20);
}

TEST_F(SimulatedSquads, WalkFromTurnToTurn) {
    Begin();
    auto& squad = Add(CardType::DeployBrowningMan, {62, -80});  // 0.7 a tick
    squad.MoveTo({62, -77});
    Ticks(6);
    EXPECT_EQ(Told("Move"), "1 MoveToPoint {\"squadId\":0,\"point\":{\"x\":62.0,\"y\":-77.0}}\n"
                            "5 MoveStop {\"squadId\":0,\"position\":{\"x\":62.0,\"y\":-77.0}}\n");
    squad.MoveTo({0, 60}, {{62, -60}, {62, 60}});
    for (int i = 0; i < 600 && squad.squadMovementController.isMoving; ++i) Ticks(1);
    EXPECT_EQ(squad.position, (Vector2{0, 60}));
    Told();

    auto& other = Add(CardType::DeployBrowningMan, {6, 60});
    other.MoveTo({0, 60});
    EXPECT_FALSE(other.squadMovementController.isMoving) << "somebody whom it touches is there";
    squad.MoveTo({500, 500});
    EXPECT_EQ(Told(), "");
}

TEST_F(SimulatedSquads, AreChargedBeforeTheyComeToo) {
    Begin();
    auto& squad = Add(CardType::DeployBrowningMan, {62, -80});
    squad.isActive = false;
    for (int times = 0; times < 2; ++times) squad.Hasten(50);
    Ticks(5);
    EXPECT_EQ(Told("Speed"), "") << "nobody knows it yet";
    squad.isActive = true;
    Ticks(2);
    auto told = Told("Speed");
    EXPECT_NE(told.find("\"speedModifier\":100.0"), told.npos) << told;
}

TEST_F(SimulatedSquads, FireInTheirRhythm) {
    struct Case {
        CardType card;
        float faster;
        std::vector<int> volleys;
        float damage;
    };
    for (auto& [card, faster, volleys, damage] :
         {Case{CardType::DeployRookie, 0, {9, 19, 29}, 72}, {CardType::DeployRookie, -5, {4, 9, 14, 19, 24, 29}, 72},
          {CardType::DeployDivisionGun, 0, {31}, 165}, {CardType::DeployBrowningMan, -3, {}, 8}}) {
        Begin();
        auto& squad = Add(card, {0, 0});
        squad.squadModifier.attackSpeedModifier = faster;
        squad.nonMoved = true;
        auto& base = Add(CardType::DeployBase, {0, 20}, Enemy);
        base.smokes = 1;
        Ticks(1);  // in which both see each other
        std::vector<int> heard;
        for (int i = 1; i <= 33; ++i) {
            float before = base.combatants[0].hp;
            Ticks(1);
            if (base.combatants[0].hp == before) continue;
            heard.push_back(i - 1);
            EXPECT_EQ(before - base.combatants[0].hp, damage * (faster == -3 ? 2 : 1));
        }
        if (faster != -3) EXPECT_EQ(heard, volleys) << NameOf(card);
        else EXPECT_EQ(heard.size(), 33u) << "twice in each tick";
    }
}

TEST_F(SimulatedSquads, TakeTheNearestTargetAndKeepIt) {
    Begin();
    auto& squad = Add(CardType::DeployRookie, {0, 0});
    auto& far = Add(CardType::DeployWatchtower, {0, 20}, Enemy);
    Ticks(3);
    auto& near = Add(CardType::DeployWatchtower, {0, 10}, Enemy);
    Ticks(3);
    auto& target = squad.squadAttackController.target;
    EXPECT_EQ(target, &far);
    Told();
    far.position.y = 40;
    Ticks(2);
    EXPECT_EQ(target, &near);
    std::string told = Told("ttackingSquadId") + Told();
    EXPECT_NE(told.find("\"targetSquadId\":2"), told.npos);
    squad.MoveTo({0, -30});
    EXPECT_FALSE(squad.squadMovementController.isMoving) << "it fights at close range";
    squad.smokes = 1;
    Ticks(1);
    float hp = near.combatants[0].hp;
    Ticks(20);
    EXPECT_EQ(near.combatants[0].hp, hp);

    Begin();
    setup.cardToSquad.Set(CardType::DeployMortarTeam, SquadType::MortarTeam);
    auto& mortar = Add(CardType::DeployMortarTeam, {0, 0});
    Add(CardType::DeployWatchtower, {0, 10}, Enemy);  // too near for it
    auto& reachable = Add(CardType::DeployWatchtower, {0, 30}, Enemy);
    Ticks(3);
    EXPECT_EQ(mortar.squadAttackController.target, &reachable);
}

TEST_F(SimulatedSquads, HideUntilTheyFireIfTheyCan) {
    Begin();
    auto &commandos = Add(CardType::DeployCommandos, {0, 0}), &tower = Add(CardType::DeployWatchtower, {0, 30}, Enemy);
    EXPECT_TRUE(commandos.spawnData->isInvisible);
    Ticks(5);
    EXPECT_FALSE(commandos.GetVisible());
    tower.position = {0, 15};
    Ticks(20);
    EXPECT_TRUE(commandos.GetVisible());
    EXPECT_NE(Told("SetInvisible"), "");
    Begin(0);
    EXPECT_FALSE(Add(CardType::DeployCommandos, {0, 0}).spawnData->isInvisible) << "the first battles are simple";
}

TEST_F(SimulatedSquads, KnowTheirTargetsAmongNewerUnitTypes) {
    Begin();
    battle->setup.squadTypes[SquadType::Rookie]->target.Insert(0, "Submarine");
    auto& squad = Add(CardType::DeployRookie, {0, 0});
    auto& enemy = Add(CardType::DeployWatchtower, {0, 20}, Enemy);
    Ticks(3);
    EXPECT_EQ(squad.squadAttackController.target, &enemy);
}

TEST_F(SimulatedSquads, HeavyWeaponsStopToFire) {
    Begin();
    auto& gun = Add(CardType::DeployDivisionGun, {0, 0});
    Add(CardType::DeployWatchtower, {0, 30}, Enemy);
    Ticks(3);
    Told();
    battle->squads.OnSquadEndDrag(gun.squadId, {0, -4});
    EXPECT_EQ(Told(), "3 TargetLost {\"squadId\":0}\n");
    Ticks(4);
    EXPECT_EQ(gun.squadAttackController.target, nullptr);
    gun.StopMovement();
    Ticks(2);
    EXPECT_NE(gun.squadAttackController.target, nullptr);
}

// But in the first battles they drive on, and so does who is led by his player.
TEST_F(SimulatedSquads, HaltForWhomTheyMeet) {
    for (auto [step, isLed, halts] :
         {std::tuple{std::optional<int>(), false, true}, {{}, true, false}, {0, false, false}}) {
        Begin(step);
        AddBases();
        battle->flags.Init();
        auto& tanks = Add(CardType::DeployTwoShermans, {62, -60});
        auto& tower = Add(CardType::DeployWatchtower, {62, -25}, Enemy);
        for (auto& one : tower.combatants) one.hp = one.maxHp = 1e6f;
        if (isLed) battle->squads.OnSquadEndDrag(tanks.squadId, {62, 20});
        else tanks.MoveTo({62, 20});
        Ticks(60);
        EXPECT_EQ(tanks.squadAttackController.target == &tower, halts);
        EXPECT_EQ(tanks.squadMovementController.isMoving, !halts);
        tower.TakeDamage(1e7f);
        Ticks(120);
        EXPECT_GT(tanks.position.y, -20);
    }
}

TEST_F(SimulatedSquads, HaltWhereNobodyElseStands) {
    Begin();
    AddBases();
    battle->flags.Init();
    auto& tower = Add(CardType::DeployWatchtower, {62, -25}, Enemy);
    for (auto& one : tower.combatants) one.hp = one.maxHp = 1e6f;
    tower.damageAttack = 0;
    auto &first = Add(CardType::DeployTwoShermans, {62, -60}), &second = Add(CardType::DeployTwoShermans, {62, -84});
    for (auto* squad : {&first, &second}) squad->MoveTo({62, 20});
    Ticks(100);
    for (auto* squad : {&first, &second}) EXPECT_EQ(squad->squadAttackController.target, &tower);
    EXPECT_GE(Distance(first.position, second.position), first.sizeRadius + second.sizeRadius);
}

TEST_F(SimulatedSquads, AirshipsGoOnWhenTheyHaveArrived) {
    Begin();
    AddBases();
    battle->flags.Init();
    battle->setup.cardToSquad[CardType::DeployRookie] = SquadType::Zeppelin;
    auto& airship = Add(CardType::DeployRookie, {0, -40});
    state->GetFlag(BattleInfo::FlagType::Center)->playerType = Player;
    Ticks(300);
    EXPECT_GT(airship.position.y, 30);
}

TEST_F(SimulatedSquads, GoOnFromAFlagThatAnAirshipKeeps) {
    Begin();
    AddBases();
    battle->flags.Init();
    battle->setup.cardToSquad[CardType::DeployRookie] = SquadType::Zeppelin;
    auto& airship = Add(CardType::DeployRookie, {0, 0}, Enemy);
    airship.nonMoved = true;
    airship.smokes = 1;
    auto& tanks = Add(CardType::DeployTwoShermans, {0, -10});
    Ticks(200);
    EXPECT_GT(tanks.position.y, 30) << "they can't hit it";
}

TEST_F(SimulatedSquads, ReachAFlagPastTheirOwnTower) {
    Begin();
    AddBases();
    battle->flags.Init();
    Add(CardType::DeployWatchtower, {0, -18});
    Add(CardType::DeployTwoShermans, {0, -60});
    Ticks(150);
    EXPECT_EQ(state->GetFlag(BattleInfo::FlagType::Center)->playerType, Player);
}

TEST_F(SimulatedSquads, AnAmbulanceStaysBesideWhoFights) {
    Begin();
    AddBases();
    battle->flags.Init();
    auto& truck = Add(CardType::DeploySupportTruck, {62, -70});
    Ticks(50);
    EXPECT_EQ(truck.position.y, -70) << "it doesn't meet the enemy alone";
    auto& car = Add(CardType::DeployWillysGun, {62, -50});
    battle->squads.OnSquadEndDrag(car.squadId, {62, 40});
    Ticks(60);
    EXPECT_LT(Distance(truck.position, car.position), 26) << "though that is faster";
    battle->squads.OnSquadEndDrag(truck.squadId, {62, -70});
    Ticks(30);
    EXPECT_GT(Distance(truck.position, car.position), 40) << "unless it is led elsewhere";
}

TEST_F(SimulatedSquads, BuildingsStandBesideTheirBase) {
    for (auto side : {Player, Enemy})
        for (auto lane : {Lane::Left, Lane::Center, Lane::Right}) {
            Begin();
            AddBases();
            battle->setup.cardToSquad[CardType::DeployRookie] = SquadType::Fort;
            auto base = battle->squads.GetBase(side)->position;
            auto& first = *battle->squads.AddSquad({CardType::DeployRookie, lane}, side);
            EXPECT_LT(Distance(first.position, base), first.radiusAttack + 3);
            for (int more = 0; more < 2; ++more) {
                auto& next = *battle->squads.AddSquad({CardType::DeployRookie, lane}, side);
                EXPECT_GT(Distance(first.position, next.position), 2 * first.sizeRadius);
                EXPECT_LE(std::abs(next.position.y), std::abs(first.position.y)) << "it would stand behind";
            }
        }
}

TEST_F(SimulatedSquads, ArmorHelpsUnlessItIsPierced) {
    Begin();
    auto& tank = Add(CardType::DeployTwoShermans, {0, 0});  // armour 10
    auto& one = tank.combatants[0];
    one.TakeDamage(8);
    EXPECT_EQ(one.hp, 720);
    one.TakeDamage(8, 15);
    EXPECT_EQ(one.hp, 712);
    one.TakeDamagePercent(10);
    EXPECT_EQ(one.hp, 640);
    tank.HealSquadByHealPercent(50);
    EXPECT_EQ(one.hp, 720);
}

TEST_F(SimulatedSquads, SendLightningFromOneToTheNext) {
    Begin();
    Add(CardType::DeployTeslaTank, {0, 0}).nonMoved = true;  // three at a time
    std::vector<TutorialSquad*> enemies;
    for (float y : {12, 16, 20, 24}) enemies.push_back(&Add(CardType::DeployWatchtower, {0, y}, Enemy));  // armour 4
    auto& runner = Add(CardType::DeployWillysGun, {0, 8}, Enemy);
    runner.smokes = 1;
    runner.combatants[0].hp = 1000;
    Ticks(26);
    EXPECT_EQ(runner.combatants[0].hp, 1000 - 166);
    Ticks(4);
    std::vector<float> lost;
    for (auto* enemy : enemies) lost.push_back(enemy->hp - enemy->combatants[0].hp);
    EXPECT_EQ(lost, (std::vector<float>{132, 98, 0, 0}));
    runner.MoveTo({62, 60});
    auto place = runner.position;
    Ticks(3);
    EXPECT_EQ(runner.position, place) << "it is stunned";
    Ticks(7);
    EXPECT_NE(runner.position, place);
}

TEST_F(SimulatedSquads, HealThoseBesideThemIfTheyAreHealers) {
    for (auto [type, heals] : {std::pair{SquadType::Technician, true}, {SquadType::HealTent, true},
                               {SquadType::SupportTruck, true}, {SquadType::Rangers, false}}) {
        Begin();
        battle->setup.cardToSquad[CardType::DeployRookie] = type;
        Add(CardType::DeployRookie, {0, 0});
        auto& hurt = Add(CardType::DeployWillysGun, {0, 15});
        hurt.combatants[0].hp = 1;
        Ticks(70);
        EXPECT_EQ(hurt.combatants[0].hp > 1, heals) << NameOf(type);
    }
}

TEST_F(SimulatedSquads, RangersLeaveAnAidKitWhereTheyFall) {
    Begin();
    AddBases();
    auto& rangers = Add(CardType::DeployRangers, {0, -95});
    auto& car = Add(CardType::DeployWillysGun, {0, -75});
    auto& base = battle->squads.GetBase(Player)->combatants[0];
    car.combatants[0].hp = base.hp = 100;
    rangers.TakeDamage(1e6f);
    Ticks(2);
    EXPECT_GT(car.combatants[0].hp, 100);
    EXPECT_EQ(base.hp, 100) << "though it is nearer";
}

TEST_F(SimulatedSquads, ShellTheirLaneAsTheyComeIfTheyAreArmourBreakers) {
    Begin();
    AddBases();
    auto &onLane = Add(CardType::DeployRookie, {10, 60}, Enemy), &beside = Add(CardType::DeployRookie, {30, 60}, Enemy);
    auto& breaker = Add(CardType::DeployM20ArmorBreaker, {0, -60});
    Ticks(30);
    for (auto& one : onLane.combatants) EXPECT_EQ(one.hp, one.maxHp - breaker.damageAttack * 0.4f);
    EXPECT_EQ(beside.combatants[0].hp, beside.hp);
    EXPECT_EQ(battle->squads.GetBase(Enemy)->combatants[0].hp, 10000);
}

TEST_F(SimulatedSquads, ComeOutOfTheBarracks) {
    Begin();
    AddBases();
    battle->setup.cardToSquad.Add(CardType::DeployBarrack, SquadType::Barrack);
    battle->setup.cardToSquad.Add(CardType::DeployRookieSingle, SquadType::RookieSingle);
    auto& barracks = Add(CardType::DeployBarrack, {0, -60});
    Ticks(81);
    auto& rookie = *battle->squads.squadsList.back();
    ASSERT_EQ(rookie.squadType, SquadType::RookieSingle);
    EXPECT_GT(rookie.position.y, barracks.position.y + barracks.sizeRadius);
}

// Those who fall in a tick have fired in it, unless it is one in which squads look for targets.
TEST_F(SimulatedSquads, FallWithTheirLastShot) {
    for (bool isLate : {false, true}) {
        Begin();
        AddBases();
        auto& first = Add(CardType::DeployRocketVehicle, {0, 0});
        auto& second = Add(CardType::DeployRocketVehicle, {0, 16}, Enemy);
        for (auto* squad : {&first, &second}) {
            squad->nonMoved = true;
            squad->squadModifier.attackSpeedModifier = isLate;
            squad->combatants[0].hp = 1;
        }
        for (int i = 0; i < 60 && !second.isRemoved; ++i) Ticks(1);
        EXPECT_TRUE(second.isRemoved);
        EXPECT_EQ(first.isRemoved, !isLate);
        EXPECT_LT(battle->squads.baseSquads[0]->combatants[0].hp, 10000) << "rockets go off when their car falls";
        Told();
        Ticks(5);
        EXPECT_EQ(Told("\"squadId\":3"), "");
    }
}

TEST_F(SimulatedSquads, OnlyTheEnemyIsReportedAsSeen) {
    Begin();
    Add(CardType::DeployWatchtower, {0, 0});  // sees 70 far
    auto& enemy = Add(CardType::DeployWatchtower, {0, 60}, Enemy);
    Ticks(3);
    EXPECT_EQ(Told("Notify"), "1 NotifySquadIsSeen {\"squadId\":1}\n");
    enemy.position.y = 100;
    Ticks(3);
    EXPECT_EQ(Told("Notify"), "4 NotifySquadIsLost {\"squadId\":1}\n");
    EXPECT_TRUE(enemy.OverrideVisibleEnable(true));
    EXPECT_FALSE(enemy.OverrideVisibleEnable(true));
    EXPECT_TRUE(enemy.GetVisible());
    enemy.OverrideVisibleDisable();
    EXPECT_FALSE(enemy.GetVisible());
}

TEST_F(SimulatedSquads, GoOnByThemselves) {
    struct Case {
        std::optional<int> step;
        Vector2 from;
        BattleInfo::FlagType owned, to;
    };
    using enum BattleInfo::FlagType;
    for (auto [step, from, owned, to] : {Case{-1, {62, -50}, None, Right}, {-1, {62, -10}, None, MainEnemy},
                                         {-1, {62, 5}, None, MainEnemy}, {0, {62, -50}, None, Right},
                                         {0, {62, -50}, Right, MainEnemy}, {{}, {0, 40}, None, Center}}) {
        Begin(step);
        AddBases();
        battle->flags.Init();
        if (owned != None) state->GetFlag(owned)->playerType = Player;
        auto& squad = Add(CardType::DeployWillysGun, from);
        Ticks(19);
        EXPECT_FALSE(squad.squadMovementController.isMoving);
        Ticks(1);
        EXPECT_TRUE(squad.squadMovementController.isMoving);
        auto goal = battle->flags.flagsPositions[to];
        float before = Distance(squad.position, goal);
        Ticks(10);
        EXPECT_LT(Distance(squad.position, goal), before - 1) << from.x << "," << from.y << " " << NameOf(to);
    }
}

TEST_F(SimulatedSquads, ObeyThePlayer) {
    Begin();
    AddBases();
    battle->flags.Init();
    auto& squad = Add(CardType::DeployWillysGun, {62, -50});
    Ticks(15);
    battle->squads.OnSquadEndDrag(squad.squadId, {62, -80});
    Ticks(3);
    EXPECT_LT(squad.position.y, -53);
    battle->squads.SquadDoubleTouch(squad.squadId);
    auto place = squad.position;
    Ticks(19);
    EXPECT_EQ(squad.position, place) << "it waits a little before it goes its own ways";
    Ticks(1);
    EXPECT_NE(squad.position, place);
    battle->squads.OnSquadEndDrag(99, {0, 0});
    battle->squads.SquadDoubleTouch(99);
}

// Everybody gets near enough to the base, also those who come behind others, and each stands beside the last one.
TEST_F(SimulatedSquads, FightTheBaseTogether) {
    Begin();
    AddBases();
    auto& base = *battle->squads.baseSquads[1];
    base.smokes = 1;
    std::vector<TutorialSquad*> squads;
    for (auto card : {CardType::DeployRookie, CardType::DeployTwoShermans, CardType::DeployCommandos,
                      CardType::DeployUniversal, CardType::DeployDivisionGun, CardType::DeployTwoShermans}) {
        squads.push_back(&Add(card, {float(squads.size()) * 4 - 10, -float(squads.size()) * 16 + 60}));
        squads.back()->MoveToBase();
    }
    for (auto* squad : squads) squad->damageAttack = 0;
    Ticks(400);
    for (auto* squad : squads) EXPECT_EQ(squad->squadAttackController.target, &base) << NameOf(squad->squadType);
    for (size_t i = 1; i < squads.size(); ++i) EXPECT_GT(Distance(squads[i]->position, squads[i - 1]->position), 5);
}

}
