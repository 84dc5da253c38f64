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
         {Case{{}, false, 10000, 10000, 50, 170, 9.5f}, {-1, false, 2000, 10000, 350, 510, 13.3f},
          {0, false, 2800, 10000, 350, 170, 9.5f}, {1, false, 2000, 10000, 350, 170, 9.5f},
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

// Whoever is left stands there at once, however little room there is. Soldiers leave their carrier before it blows up.
TEST_F(SimulatedSquads, GiveWayToWhatIsLeftOfThem) {
    for (auto [card, type, left, place] :
         {std::tuple{CardType::DeploySAUTank, SquadType::SAUTank, SquadType::SAUTankDamaged, Vector2{0, 0}},
          {CardType::DeployTroopCarrier, SquadType::TroopCarrier, SquadType::Recruits, Vector2{0, 17}}}) {
        Begin();
        battle->setup.cardToSquad.Set(card, type);
        battle->setup.cardToSquad.Set(Parse<CardType>("Deploy" + NameOf(left)), left);
        auto& fallen = Add(card, {0, 0}, Enemy);
        Add(CardType::DeployRookie, {8, 0});
        Ticks(1);
        Told();
        fallen.TakeDamage(1e6f);
        EXPECT_EQ(battle->squads.squadsList.back()->squadType, left);
        EXPECT_EQ(battle->squads.squadsList.back()->position, place);
        auto told = Told();
        EXPECT_EQ(told.find("CombatantDestroy") < told.find("ReplaceSquadWithNew"), left == SquadType::Recruits);
        EXPECT_EQ(told.find("PlaySpawnCard"), told.npos) << "it would drop from the sky";
        Ticks(1);
        EXPECT_EQ(Told("NotifySquadIsSeen"), "") << "they never were out of sight";
    }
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
    enemy.optics = 200;  // that it sees far itself shows it to nobody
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

}
