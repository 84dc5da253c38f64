#include "client/rpc/profile/friends.h"
#include "server/people.h"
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
    // Whoever follows a friend's link is his friend at once.
    On("profile.addFriendByUrl", [](Player& player, AddFriendByUrlArgs& link) {
        if (link.userId == player.serverUserId)
            return player.Tell(New<AddFriendUnsuccessfullyArgs>(
                ClanInfo::AddFriendUnsuccessfullyType::CantAddYourself, link.userId));
        auto friendly = People(player).Find(link.userId);
        player.friendsId.AddIfMissed(link.userId);
        player.Tell(New<UpdateFriendPlayerUserDataArgs>(friendly));
    });

    // He has seen what he got for those whom he brought to the game.
    On("profile.hideRewardForInvitingFriend", [](Player& player) {
        player.inviteFriendsProfile->friendsInvitedAndGiveReward = 0;
    });
}

}
