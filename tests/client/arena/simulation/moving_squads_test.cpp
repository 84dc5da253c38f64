#include "client/arena/simulation/ground.h"
#include "tests/support/simulated_battle.h"

namespace Kestrova::Client {

using MovingSquads = SimulatedBattle;
using SquadType = SquadInfo::SquadType;

TEST_F(MovingSquads, ComeWhereThereIsRoom) {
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
TEST_F(MovingSquads, NeverWaitForEachOther) {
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

TEST_F(MovingSquads, HelpWhoFightsWhereTheyGo) {
    Begin();
    Add(CardType::DeployTwoShermans, {0, 0});
    Add(CardType::DeployWatchtower, {0, 27}, Enemy);
    Ticks(2);
    auto& second = Add(CardType::DeployTwoShermans, {0, -26});
    second.MoveTo({0, 0});
    Ticks(15);
    EXPECT_GT(second.position.y, -20);
}

TEST_F(MovingSquads, WalkFromTurnToTurn) {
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

// But in the first battles they drive on, and so does who is led by his player.
TEST_F(MovingSquads, HaltForWhomTheyMeet) {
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

TEST_F(MovingSquads, HaltWhereNobodyElseStands) {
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

// Whether it stands or is only slower, nobody goes through another of his side.
TEST_F(MovingSquads, PassEachOther) {
    for (float speed : {0.f, 3.f}) {
        Begin();
        auto &slow = Add(CardType::DeployTwoShermans, {62, -50}), &fast = Add(CardType::DeployRookie, {62, -84});
        slow.speed = speed;
        for (auto* squad : {&slow, &fast}) squad->MoveTo({62, 60});
        float nearest = Distance(slow.position, fast.position);
        for (int i = 0; i < 110; ++i) {
            Ticks(1);
            nearest = std::min(nearest, Distance(slow.position, fast.position));
            ASSERT_TRUE(Ground::IsFree(fast.position));
        }
        EXPECT_GT(nearest, slow.sizeRadius + fast.sizeRadius) << speed;
        EXPECT_GT(fast.position.y, slow.position.y + 10) << speed;
    }
}

TEST_F(MovingSquads, AirshipsGoOnWhenTheyHaveArrived) {
    Begin();
    AddBases();
    battle->flags.Init();
    battle->setup.cardToSquad[CardType::DeployRookie] = SquadType::Zeppelin;
    auto& airship = Add(CardType::DeployRookie, {0, -40});
    state->GetFlag(BattleInfo::FlagType::Center)->playerType = Player;
    Ticks(300);
    EXPECT_GT(airship.position.y, 30);
}

TEST_F(MovingSquads, GoOnFromAFlagThatAnAirshipKeeps) {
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

TEST_F(MovingSquads, ReachAFlagPastTheirOwnTower) {
    Begin();
    AddBases();
    battle->flags.Init();
    Add(CardType::DeployWatchtower, {0, -18});
    Add(CardType::DeployTwoShermans, {0, -60});
    Ticks(150);
    EXPECT_EQ(state->GetFlag(BattleInfo::FlagType::Center)->playerType, Player);
}

TEST_F(MovingSquads, OneOfTwoStaysUntilTheFlagIsTaken) {
    Begin();
    AddBases();
    battle->flags.Init();
    auto& flag = *state->GetFlag(BattleInfo::FlagType::Right);
    flag.playerType = Enemy;
    Add(CardType::DeployRangers, {62, -30});
    Add(CardType::DeployRookie, {62, -45});
    Ticks(250);
    EXPECT_EQ(flag.playerType, Player);
}

TEST_F(MovingSquads, WhoTakesAFlagFollowsTheTankThatItBrings) {
    for (auto card : {CardType::DeployRangers, CardType::DeployMotorcycle, CardType::DeployWarDogs}) {
        Begin();
        AddBases();
        battle->flags.Init();
        auto& takers = Add(card, {62, -30});
        auto& flag = *state->GetFlag(BattleInfo::FlagType::Right);
        for (int i = 0; i < 300 && flag.playerType != Player; ++i) Ticks(1);
        auto& tank = *battle->squads.squadsList.back();
        ASSERT_EQ(tank.squadType, SquadType::Universal);
        float least = 100;
        for (int i = 0; i < 65; ++i) Ticks(1), least = std::min(least, Distance(takers.position, tank.position));
        EXPECT_GT(least, takers.sizeRadius + tank.sizeRadius) << NameOf(card) << " is inside it";
    }
}

TEST_F(MovingSquads, AnAmbulanceStaysBesideWhoFights) {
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

TEST_F(MovingSquads, BuildingsStandBesideTheirBase) {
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

TEST_F(MovingSquads, ComeOutOfTheBarracks) {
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

TEST_F(MovingSquads, GoOnByThemselves) {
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

TEST_F(MovingSquads, ObeyThePlayer) {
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
TEST_F(MovingSquads, FightTheBaseTogether) {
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

// The second one goes past the first, but not into the wall.
TEST_F(MovingSquads, FindRoomBeforeTheBaseOnTheSameWay) {
    Begin();
    AddBases();
    auto& base = *battle->squads.baseSquads[1];
    base.smokes = 1;
    auto &first = Add(CardType::DeployTwoShermans, base.position - Vector2{0, 50}),
         &second = Add(CardType::DeployTwoShermans, base.position - Vector2{0, 70});
    for (auto* squad : {&first, &second}) {
        squad->damageAttack = 0;
        squad->MoveTo(base.position);
    }
    Ticks(200);
    for (auto* squad : {&first, &second}) EXPECT_EQ(squad->squadAttackController.target, &base);
    EXPECT_GT(Distance(first.position, second.position), first.sizeRadius);
    EXPECT_GT(Distance(second.position, base.position), 18);
}

}
