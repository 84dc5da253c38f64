#include "client/rpc/profile/friends.h"
#include "server/requests.h"

namespace Server {

static void ForgetRequest(Player& player, const String& friendId) {
    player.inviteFriendsProfile->friendRequest.RemoveAll([&](auto& request) { return request->userId == friendId; });
}

REQUESTS(Friends) {
    On("profile.acceptFriendRequest", [](Player& player, AcceptFriendRequestArgs& accepted) {
        ForgetRequest(player, accepted.friendUserId);
        player.friendsId.AddIfMissed(accepted.friendUserId);
    });
    On("profile.declineFriendRequest", [](Player& player, DeclineFriendRequestArgs& declined) {
        ForgetRequest(player, declined.friendUserId);
    });

    // He has seen what he got for those whom he brought to the game.
    On("profile.hideRewardForInvitingFriend", [](Player& player) {
        player.inviteFriendsProfile->friendsInvitedAndGiveReward = 0;
    });
}

}
