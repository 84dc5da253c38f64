#include "server/battle.h"
#include <set>
#include "client/rpc/battle_user/battle_user.h"
#include "client/rpc/battle_user/cards.h"
#include "client/rpc/battle_user/combat.h"
#include "client/rpc/battle_user/match_restore.h"
#include "client/rpc/profile/battle_result.h"
#include "client/rpc/status_server_checker.h"
#include "framework/rpc/protocol_registry.h"
#include "tests/support/session_test.h"

namespace Server {

// The written battles, as a client hears them.
class WrittenBattle : public testing::Test {
protected:
    void Play(Battle& battle, float seconds) {
        for (int i = 0; i < seconds / Battle::TickLength && !battle.IsOver(); ++i) {
            for (auto& call : battle.Tick()) {
                ++calls[call->methodName];
                if (auto come = As<PlaySpawnCardArgs>(call->arguments)) types.insert(come->data->squadType);
            }
            if (i % 10) continue;
            most = std::max(most, battle.Snapshot()->squads.Count());
        }
    }
    std::map<std::string, int> calls;
    std::set<SquadInfo::SquadType> types;
    int most = 0;
};

TEST_F(WrittenBattle, ShowsEverythingThatTheServerCanTell) {
    Battle battle("show");
    Play(battle, 200);
    EXPECT_TRUE(battle.IsOver());
    EXPECT_LE(most, 30 + 2);  // with the bases
    const std::set<std::string> ofOtherMatches = {"SetParameters", "NullGameController", "GetRestoreMatchData",
                                                  "InitTimeReward", "InitTreasureBattleData"};
    for (auto& [name, method] : ProtocolRegistry().get("battleUser").methods.infoByName) {
        bool isToldHere = std::isupper(name[0]) && !ofOtherMatches.contains(std::string(name));
        EXPECT_GE(calls[std::string(name)], int(isToldHere)) << name;
    }
    // These three come by other calls, and the bases are there from the start.
    EXPECT_EQ(types.size(), size_t(SquadInfo::SquadType::None) - 3);
}

TEST_F(WrittenBattle, GoesOnFromASnapshot) {
    Battle battle("short");
    Play(battle, 8);
    auto snapshot = battle.Snapshot();
    EXPECT_EQ(snapshot->timeTickMatch, 1720);
    EXPECT_EQ(snapshot->squads.Count(), 8);
    auto rookies = snapshot->squads.Find([](auto& squad) {
        return squad->squadData->squadType == SquadInfo::SquadType::Rookie;
    });
    EXPECT_GT(rookies->squadData->squadSpawnPosition.y, -60);
    EXPECT_EQ(rookies->targetPoint.y, 84);

    battle.Order(rookies->squadData->squadId, {-30, 0});
    auto orders = battle.Tick();
    EXPECT_EQ(As<MoveToPointArgs>(orders[0]->arguments)->point, (Vector2{-30, 0}));
    Play(battle, 60);
    EXPECT_TRUE(battle.IsOver());
    EXPECT_GT(calls["SquadDestroy"], 1);
}

TEST_F(WrittenBattle, TakesThePlayersCards) {
    using Card = CardInfo::CardType;
    Battle battle("quiet");
    auto state = [&] {
        auto now = battle.Snapshot();
        return Format("{0} points, {1} cards, {2} squads", now->updateMobilPointsArgs->mobilizationPoints,
                      now->cardsInHand.Count(), now->squads.Count());
    };
    EXPECT_EQ(state(), "5 points, 4 cards, 2 squads");
    battle.Play(Card::DeployRookie, BattleInfo::Lane::Left);
    battle.Play(Card::DeployTwoShermans, BattleInfo::Lane::Left);  // which he can't pay any longer
    battle.Play(Card::DeployRookie, BattleInfo::Lane::Left);       // which he has played
    EXPECT_EQ(state(), "3 points, 3 cards, 2 squads");
    Play(battle, 3.5f);
    EXPECT_EQ(state(), "4 points, 4 cards, 3 squads");
    EXPECT_EQ(calls["AddCardToDeploy"], 1);
    battle.Play(Card::TacticalArtilleryAttack, Vector2{0, 100});
    Play(battle, 3);
    EXPECT_EQ(calls["PlayTacticalCardWithPosList"], 1);
    EXPECT_EQ(calls["SendSquadDamageSplash"], 1) << "it hits the base";
    battle.Play(Card::CommanderInfantryOperations, Vector2{0, 0});
    battle.Play(Card::CommanderInfantryOperations, Vector2{0, 0});
    battle.HideFog();
    battle.HideFog();
    Play(battle, 45);
    EXPECT_EQ(calls["PlayCommanderCard"], 1);
    EXPECT_EQ(calls["InfantryOperations"], 1);
    EXPECT_EQ(calls["SendCommanderRefill"], 1);
    EXPECT_EQ(calls["ChargeBtnFogOfWar"], 1);
}

TEST_F(WrittenBattle, ShowsALandingBeforeTheSquadIsThere) {
    Battle battle("effects");
    Play(battle, 1.5f);
    battle.Play(CardInfo::CardType::TacticalRangersLanding, Vector2{0, 0});
    Play(battle, 2);
    EXPECT_EQ(calls["PlayTacticalSquadCardAtPos"], 1);
    EXPECT_FALSE(types.contains(SquadInfo::SquadType::RangersTrio));
    Play(battle, 3);
    EXPECT_TRUE(types.contains(SquadInfo::SquadType::RangersTrio));
}

TEST_F(WrittenBattle, IsLostByWhoOnlyWatches) {
    Battle battle("match");
    Ref<GameResultArgs> result;
    for (int tick = 0; tick < 1810 && !result; ++tick)
        for (auto& call : battle.Tick()) {
            ++calls[call->methodName];
            if (auto end = As<GameResultArgs>(call->arguments)) result = end;
        }
    ASSERT_TRUE(result);
    EXPECT_EQ(result->gameResults, GameResults::Lose);
    EXPECT_GE(calls["FlagCaptured"], 1);
    EXPECT_TRUE(battle.IsOver());
}

TEST_F(WrittenBattle, HasSquadsThatMarchAndShootForEver) {
    for (int squads : {10, 60}) {
        calls.clear();
        Battle battle(squads);
        Play(battle, 30);
        EXPECT_EQ(battle.Snapshot()->squads.Count(), squads + 2);
        EXPECT_EQ(calls["PlaySpawnCard"], squads);
        EXPECT_EQ(calls["SquadDestroy"], 0);
        EXPECT_GT(calls["CombatantShot"], squads / 2);
    }
}

// It is waiting when the player logs in, plays as long as the game does, and counts for his account.
TEST_F(SessionTest, LeadsIntoAWrittenBattle) {
    server = std::make_unique<GameServer>(GameServer::Options{.battle = "short"});
    Start();
    Accept();
    LoadInit();
    auto& player = *game.Get<ProfileController>();
    Until([&] { return bool(player.profileData); });
    Pass(3);
    EXPECT_EQ(Scenes::ActiveName(), "arena");
    FindFirst<StatusServerChecker>()->Stop();  // here a minute passes faster than the line answers

    Ref<GetRestoreMatchDataArgs> match;
    game.Get<BattleUser>()->OnGetRestoreMatchData.Add([&](auto snapshot) { match = snapshot; });
    auto join = [&] {
        match = nullptr;
        game.Get<ClientRpcController>()->Send("profile", "readyGetRestoreData", New<ReadyGetRestoreDataArgs>(""));
        Until([&] { return bool(match); });
        return match->timeTickMatch;
    };
    int ticks = join();
    EXPECT_NEAR(ticks, 1800, 40);  // the scene has asked before
    Pass(10);
    EXPECT_NEAR(join(), ticks - 100, 5);
    Pass(45);
    Until([&] { return player.profileData->ammo != 1240; });
    EXPECT_EQ(player.profileData->ammo, 1258);
    Until([&] { return player.profileData->slots[2]->chestType == ChestType::Soldier; });

    bool isGone = false;
    game.Get<BattleUser>()->OnNullGameController.Add([&] { isGone = true; });
    game.Get<ClientRpcController>()->Send("profile", "readyGetRestoreData", New<ReadyGetRestoreDataArgs>(""));
    Until([&] { return isGone; });
}

}
