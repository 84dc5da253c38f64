#include "server/battles/watched_battle.h"
#include "client/arena/controllers/recast_lib.h"
#include "client/arena/controllers/spectator_controller.h"
#include "client/mainmenu/search_match_controller.h"
#include "client/rpc/profile/friends.h"
#include "server/people.h"
#include "server/player.h"
#include "tests/support/session_test.h"

namespace Server {

TEST(WatchedBattle, IsPlayedByTheFriendUntilSomebodyWins) {
    auto player = Player::Load("veteran");
    player->friendsId.Add("player-3");  // who has only begun
    for (auto& friendId : player->friendsId) {
        WatchedBattle battle(WatchedBattle::Plan(*player, friendId));
        auto match = battle.Snapshot();
        auto who = People(*player).Find(friendId);
        EXPECT_TRUE(match->isSpectator);
        EXPECT_EQ(match->setParametersArgs->namePlayer, who->playerName);
        EXPECT_TRUE(who->cardInHand.Contains(NameOf(match->commanderCard)));
        std::map<std::string, int> told;
        while (!battle.IsOver())
            for (auto& call : battle.Tick()) ++told[call->methodName];
        EXPECT_GT(told["RemoveCardFromHand"], 3) << friendId;
        EXPECT_EQ(told["FinishBattle"], 1);
        EXPECT_EQ(told["GameResult"], 0) << "it is the friend's";
    }
    RecastLib::ReleaseShell();
}

TEST_F(SessionTest, AFriendsBattleCanBeJoinedWhileItLasts) {
    PlayAs("veteran");
    String fighting;
    auto& profile = *game.Get<Profile>();
    profile.OnNotifyFriendInBattle.Add([&](auto args) { fighting = args->userId; });
    profile.OnNotifyFriendFinishBattle.Add([&](auto) { fighting = nullptr; });
    game.Get<ClientRpcController>()->Send("profile", "getAllPlayersUserDataFromFriend");
    Await("profile.getAllPlayersUserDataFromFriend");
    server->Pass(10);
    Until([&] { return !fighting.IsNull(); });
    auto join = [&](const String& friendId) {
        FindFirst<SearchMatchController>()->JoinFriendBattle(friendId);
        Await("matchFinder.findFriendMatch");
        server->TakeRequests();
        Pass(10);
        return Scenes::ActiveName();
    };
    auto last = fighting;
    server->Pass(150);
    Until([&] { return fighting.IsNull(); });
    EXPECT_EQ(join(last), "main_menu") << "it has just ended";
    FindFirst<SearchMatchController>()->CancelSearchMatch();
    server->Pass(60);
    Until([&] { return !fighting.IsNull(); });
    EXPECT_EQ(join(fighting), "arena");
    EXPECT_TRUE(FindFirst<SpectatorController>()->IsSpectator());
}

}
