#include "client/rpc/profile/friends.h"
#include "server/people.h"
#include "server/requests.h"

namespace Server {

void AFriendWantsToFight(Player& player);  // friendly_battles.cpp

static void ForgetRequest(Player& player, const String& friendId) {
    player.inviteFriendsProfile->friendRequest.RemoveAll([&](auto& request) { return request->userId == friendId; });
}

static void Befriend(Player& player, const String& friendId) {
    auto newFriend = People(player).Find(friendId);
    ForgetRequest(player, friendId);
    player.friendsId.AddIfMissed(friendId);
    player.Tell(New<UpdateFriendPlayerUserDataArgs>(newFriend));
}

// Whoever is known by his id or follows a friend's link is his friend at once.
static void AddFriend(Player& player, const String& userId) {
    using Why = ClanInfo::AddFriendUnsuccessfullyType;
    bool isKnown = People(player).Has(userId);
    if (isKnown && userId != player.serverUserId) return Befriend(player, userId);
    player.Tell(New<AddFriendUnsuccessfullyArgs>(isKnown ? Why::CantAddYourself : Why::NoSuchUser, userId));
}

static void AnswerRequests(Player& player) {
    for (auto& userId : std::exchange(player.askedFriends, {})) Befriend(player, userId);
}

static void SomeoneWantsToBeFriend(Player& player) {
    auto& requests = player.inviteFriendsProfile->friendRequest;
    if (requests.Count() >= 3) return;
    player.Later(90, SomeoneWantsToBeFriend);
    if (player.userStatistic->userStatistic.Get("MaxBattlePoints") < player.clanParamsData->battlePointsToOpen) return;
    People people(player);
    auto top = people.Top();
    auto someone = people.Find(top[player.Between(0, top.Count() - 1)]->userId);
    auto& userId = someone->userId;
    bool isKnown = userId == player.serverUserId || player.friendsId.Contains(userId) ||
                   requests.FindIndex([&](auto& one) { return one->userId == userId; }) >= 0;
    if (isKnown || !someone->isOnline) return;
    requests.Add(someone);
    player.Tell(New<NewFriendRequestArgs>(requests.Last()));
}

static void AFriendFights(Player& player);

static void TheFriendIsDone(Player& player) {
    player.Tell(New<NotifyFriendFinishBattleArgs>(std::exchange(player.fightingFriend, nullptr)));
    player.Later(60, AFriendFights);
}

static void AFriendFights(Player& player) {
    People people(player);
    auto free = player.friendsId.Copy();
    free.RemoveAll([&](auto& one) {
        return one == player.friendlyBattleProfile->friendIdForFriendlyBattle || !people.Find(one)->isOnline;
    });
    if (free.IsEmpty()) return;
    player.fightingFriend = free[player.Between(0, free.Count() - 1)];
    player.Tell(New<NotifyFriendInBattleArgs>(player.fightingFriend));
    player.Later(150, TheFriendIsDone);
}

REQUESTS(Friends) {
    On("profile.getAllPlayersUserDataFromFriend", [](Player& player) {
        People people(player);
        List<Ref<PlayerUserDataFixed>> all = {people.Find(player.serverUserId)};
        for (auto& userId : player.friendsId) all.Add(people.Find(userId));
        player.Tell(New<UpdateAllFriendsPlayerUserDataArgs>(all));
        player.Later(20, SomeoneWantsToBeFriend);
        player.Later(45, AFriendWantsToFight);
        if (player.fightingFriend.IsNull()) player.Later(10, AFriendFights);
    });
    On("profile.addFriend", [](Player& player, AddFriendArgs& wish) { AddFriend(player, wish.userId); });
    On("profile.addFriendByUrl", [](Player& player, AddFriendByUrlArgs& link) { AddFriend(player, link.userId); });
    On("profile.removeFriend", [](Player& player, RemoveFriendArgs& wish) {
        player.friendsId.Remove(wish.userFriendId);
        player.Tell(New<RemoveFriendSuccessfullyArgs>(wish.userFriendId));
    });

    On("profile.sendFriendRequest", [](Player& player, SendFriendRequestArgs& request) {
        player.askedFriends.AddIfMissed(request.userId);
        player.Later(8, AnswerRequests);
    });
    On("profile.acceptFriendRequest", [](Player& player, AcceptFriendRequestArgs& accepted) {
        Befriend(player, accepted.friendUserId);
    });
    On("profile.declineFriendRequest", [](Player& player, DeclineFriendRequestArgs& declined) {
        ForgetRequest(player, declined.friendUserId);
    });
    On("profile.acceptAllFriendRequest", [](Player& player) {
        for (auto& request : player.inviteFriendsProfile->friendRequest.Copy()) Befriend(player, request->userId);
    });
    On("profile.declineAllFriendRequest", [](Player& player) { player.inviteFriendsProfile->friendRequest.Clear(); });

    // He has seen what he got for those whom he brought to the game.
    On("profile.hideRewardForInvitingFriend", [](Player& player) {
        player.inviteFriendsProfile->friendsInvitedAndGiveReward = 0;
    });
}

}
