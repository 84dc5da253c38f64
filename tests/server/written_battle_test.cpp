#include "server/battles/written_battle.h"
#include <set>
#include "client/rpc/battle_user/battle_user.h"
#include "client/rpc/battle_user/cards.h"
#include "client/rpc/battle_user/combat.h"
#include "client/rpc/battle_user/match_restore.h"
#include "client/rpc/battle_user/squad_control.h"
#include "client/rpc/profile/battle_result.h"
#include "framework/rpc/protocol_registry.h"
#include "tests/support/session_test.h"

namespace Server {

// The written battles, as a client hears them.
class WrittenBattles : public testing::Test {
protected:
    void Play(WrittenBattle& battle, float seconds) {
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

TEST_F(WrittenBattles, ShowsEverythingThatTheServerCanTell) {
    WrittenBattle battle("show");
    Play(battle, 200);
    EXPECT_TRUE(battle.IsOver());
    EXPECT_LE(most, 30 + 2);  // with the bases
    const std::set<std::string> ofOtherMatches = {"SetParameters", "NullGameController", "GetRestoreMatchData",
                                                  "InitTimeReward", "InitTreasureBattleData"};
    for (auto& [name, method] : ProtocolRegistry().get("battleUser").methods.infoByName) {
        bool isToldHere = std::isupper(name[0]) && !ofOtherMatches.contains(std::string(name));
        EXPECT_GE(calls[std::string(name)], int(isToldHere)) << "show.json lacks " << name;
    }
    // These three come by other calls, and the bases are there from the start.
    EXPECT_EQ(types.size(), size_t(SquadInfo::SquadType::None) - 3);
}

TEST_F(WrittenBattles, GoesOnFromASnapshot) {
    WrittenBattle battle("short");
    Play(battle, 8);
    auto snapshot = battle.Snapshot();
    EXPECT_EQ(snapshot->timeTickMatch, 1720);
    EXPECT_EQ(snapshot->squads.Count(), 8);
    auto rookies = snapshot->squads.Find([](auto& squad) {
        return squad->squadData->squadType == SquadInfo::SquadType::Rookie;
    });
    EXPECT_GT(rookies->squadData->squadSpawnPosition.y, -60);
    EXPECT_EQ(rookies->targetPoint.y, 84);

    battle.Take({"battleUser", "squadEndDrag", New<SquadEndDragArgs>(rookies->squadData->squadId, Vector2{-30, 0})});
    auto orders = battle.Tick();
    EXPECT_EQ(As<MoveToPointArgs>(orders[0]->arguments)->point, (Vector2{-30, 0}));
    Play(battle, 60);
    EXPECT_TRUE(battle.IsOver());
    EXPECT_GT(calls["SquadDestroy"], 1);
}

TEST_F(WrittenBattles, HasSquadsThatMarchAndShootForEver) {
    for (int squads : {10, 60}) {
        calls.clear();
        WrittenBattle battle(squads);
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
    Set(TriggerBoolParameters::is_name_player_end, true);
    LoadInit();
    auto& player = *game.Get<ProfileController>();
    Until([&] { return bool(player.profileData); });
    Pass(3);
    EXPECT_EQ(Scenes::ActiveName(), "arena");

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
