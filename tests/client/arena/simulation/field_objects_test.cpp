#include "client/arena/simulation/flag_object.h"
#include "tests/support/simulated_battle.h"

namespace Kestrova::Client {

using SquadType = SquadInfo::SquadType;

class SimulatedFlags : public SimulatedBattle {
protected:
    SimulatedFlags() {
        Begin(0);
        AddBases();
        battle->flags.Init();
        flag = state->GetFlag(BattleInfo::FlagType::Center);
    }
    TutorialSquad& Stand(WarringGroup side, Vector2 place, CardType card = CardType::DeployWillysGun) {
        auto& squad = Add(card, place, side);
        squad.nonMoved = true;
        squad.smokes = 1;
        return squad;
    }
    Ref<GameState::Flag> flag;
};

TEST_F(SimulatedFlags, BelongToWhoStandsThereLongEnough) {
    int calls = 0;
    battle->flags.OnSquadOfFlag.Add([&](FlagObject& flag) { calls += flag.PlayerType() == Player; });
    auto& squad = Stand(Player, {0, -10});
    Told();
    Ticks(48);
    EXPECT_EQ(flag->captureLevel, 120);
    EXPECT_EQ(Told("FlagCap"), "1 FlagCapturing {\"flagType\":\"Center\",\"seconds\":4.8,\"isToNeutral\":false,"
                               "\"warringGroup\":\"Player\"}\n");
    Ticks(1);
    EXPECT_EQ(flag->playerType, Player);
    EXPECT_EQ(state->GetPlayer(Player)->countCapturedFlag, 1);
    auto* present = battle->squads.squadsList.back();
    EXPECT_EQ(present->squadType, SquadType::Universal);
    EXPECT_FALSE(present->isActive);
    Ticks(31);
    EXPECT_FALSE(present->isActive);
    Ticks(1);
    EXPECT_TRUE(present->isActive);
    EXPECT_EQ(calls, 1);

    squad.position = {62, -80};
    auto& enemy = Stand(Enemy, {0, 10});
    Told();
    Ticks(122);
    EXPECT_EQ(flag->playerType, WarringGroup::Neutral);
    Ticks(40);
    enemy.position = {62, 80};
    Ticks(10);
    EXPECT_EQ(flag->captureLevel, 31) << "what was begun is lost again";
}

TEST_F(SimulatedFlags, TellNothingIfTheirSquadIsUnknown) {
    battle->setup.cardToSquad.Remove(CardType::DeployUniversal);
    Stand(Player, {0, -10});
    Ticks(60);
    EXPECT_EQ(flag->playerType, Player);
    EXPECT_EQ(Told("FlagCaptured"), "");
}

TEST_F(SimulatedFlags, WaitWhileBothSidesAreThere) {
    auto& squad = Stand(Player, {0, -10});
    Ticks(10);
    Stand(Enemy, {0, 10});
    Told();
    Ticks(10);
    EXPECT_EQ(flag->captureLevel, 25);
    EXPECT_EQ(Told("Flag"), "11 FlagStopCapturingChange {\"flagType\":\"Center\"}\n") << "though it is nobody's";
    squad.position = {62, -80};
    Ticks(25);
    EXPECT_EQ(flag->captureLevel, 0) << "what the others have goes first";
}

TEST_F(SimulatedFlags, FillFasterForWhoIsBetterAtIt) {
    Stand(Player, {0, -10});
    Ticks(20);
    Stand(Player, {0, 10}).factorCapture = 5;
    Told("");
    Ticks(2);
    EXPECT_EQ(Told("FlagCapturing"), "21 FlagCapturing {\"flagType\":\"Center\",\"seconds\":1.4,"
                                     "\"isToNeutral\":false,\"warringGroup\":\"Player\"}\n");
}

TEST_F(SimulatedFlags, TellOfWhoeverComesBackAtOnce) {
    auto &own = Stand(Player, {0, -10}), &enemy = Stand(Enemy, {62, 80});
    own.factorCapture = 7;  // of 120
    Ticks(150);
    std::swap(own.position, enemy.position);
    Ticks(1);
    std::swap(own.position, enemy.position);
    Told("");
    Ticks(1);
    EXPECT_NE(Told("FlagCapturing"), "") << "or the flag would seem to get lost";
}

TEST_F(SimulatedFlags, BringNobodyUnderAnEnemysZeppelin) {
    Stand(Player, {0, -10});
    battle->setup.cardToSquad[CardType::DeployRookie] = SquadType::Zeppelin;
    Stand(Enemy, {62, 80}, CardType::DeployRookie);
    Ticks(49);
    EXPECT_EQ(flag->playerType, Player);
    EXPECT_EQ(battle->squads.squadsList.size(), 4u);
    EXPECT_NE(Told("FlagCaptured").find("\"destroyPlane\":true"), std::string::npos);
}

TEST_F(SimulatedBattle, AnAidKitHealsTheNearestOnce) {
    Begin();
    auto& healthy = Add(CardType::DeployWatchtower, {0, 10});
    auto& hurt = Add(CardType::DeployWatchtower, {0, -20});
    hurt.combatants[0].hp = 100;
    battle->environment.CreateAidKitObject(Enemy, {0, 0}, 20);
    battle->environment.CreateAidKitObject(Player, {0, 0}, 20);
    EXPECT_EQ(Told("AidKit"), "0 AidKitCreate {\"position\":{\"x\":0.0,\"y\":0.0},\"aidKitId\":1}\n");
    Ticks(5);
    EXPECT_EQ(hurt.combatants[0].hp, 100) << "somebody healthy is nearer";
    healthy.position.y = 50;
    Ticks(5);
    EXPECT_EQ(hurt.combatants[0].hp, 240);
    EXPECT_EQ(battle->environment.aidKitObjects.size(), 1u);
}

TEST_F(SimulatedBattle, FlamesBurnEnemiesForAWhile) {
    Begin();
    auto& enemy = Add(CardType::DeployWatchtower, {0, 10}, Enemy);  // armour 4
    Add(CardType::DeployWatchtower, {0, -10});
    battle->environment.CreateFlameObject(Player, {0, 0}, 25, 20, 50, 3);
    Ticks(60);
    EXPECT_EQ(enemy.combatants[0].hp, 700 - 2 * 8);
    EXPECT_EQ(Told("Splash"), "11 SendSquadDamageSplash {\"squadId\":[0],\"damage\":12.0,\"ignoreArmor\":false}\n"
                              "22 SendSquadDamageSplash {\"squadId\":[0],\"damage\":12.0,\"ignoreArmor\":false}\n");
}

}
