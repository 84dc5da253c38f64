#include <gtest/gtest.h>
#include "client/rpc/profile/player_user_data.h"

namespace Kestrova::Client {
namespace {

Ref<PlayerUserData> Player(String userId) {
    auto player = New<PlayerUserData>();
    player->userId = userId;
    return player;
}

TEST(FriendRequests, OneForEachPlayer) {
    InviteFriendsProfileFixed friends;
    friends.AddFriendRequest(Player("a"));
    friends.AddFriendRequest(Player("b"));
    friends.AddFriendRequest(Player("a"));
    friends.RemoveFriendRequest(Player("nobody"));
    EXPECT_EQ(friends.GetFriendRequest().Count(), 2);
    friends.RemoveFriendRequest(Player("a"));
    EXPECT_EQ(friends.GetFriendRequest().First()->userId, "b");
}

}
}
