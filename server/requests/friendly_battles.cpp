// The player or a friend offers a battle. It begins when the other one accepts.
#include "client/rpc/profile/friendly_battle.h"
#include "client/rpc/profile/friends.h"
#include "server/people.h"
#include "server/requests.h"

namespace Server {

static FriendlyBattleProfile& Offer(Player& player) { return *player.friendlyBattleProfile; }
static bool IsPending(Player& player, bool fromHim) {
    return !Offer(player).friendIdForFriendlyBattle.IsNullOrEmpty() && Offer(player).myOffer == fromHim;
}
static void Forget(Player& player) { Offer(player) = FriendlyBattleProfile("", "", false, ""); }
static void EndOffer(Player& player) {
    if (!IsPending(player, true)) return;
    Forget(player);
    player.Tell("profile.HideOfferFriendlyBattle");
}
static void EndRequest(Player& player) {
    if (!IsPending(player, false)) return;
    Forget(player);
    player.Tell("profile.HideRequestFriendlyBattle");
}

// Friends differ: one fights, one refuses, and one doesn't even look. Each always does the same.
static void AnswerOffer(Player& player) {
    if (!IsPending(player, true)) return;
    switch (std::hash<std::string>()(Offer(player).friendIdForFriendlyBattle) % 3) {
        case 0: player.isCalledToBattle = true; return;
        case 1: return EndOffer(player);
        default: player.Later(25, EndOffer);
    }
}

void AFriendWantsToFight(Player& player) {
    player.Later(30 * 60, AFriendWantsToFight);
    if (player.lastBattle || !Offer(player).friendIdForFriendlyBattle.IsNullOrEmpty()) return;
    for (auto& userId : player.friendsId) {
        auto caller = People(player).Find(userId);
        if (!caller->isOnline || caller->isInBattle) continue;
        Offer(player) = FriendlyBattleProfile(userId, "", false, caller->playerName);
        player.Tell(New<ShowRequestFriendlyBattleArgs>(userId, caller->playerName));
        return player.Later(30, EndRequest);
    }
}

REQUESTS(FriendlyBattles) {
    On("profile.offerFriendlyBattle", [](Player& player, OfferFriendlyBattleArgs& offer) {
        if (!Offer(player).friendIdForFriendlyBattle.IsNullOrEmpty()) throw Refusal("a battle is being arranged already");
        if (!People(player).Find(offer.userIdFriend)->isOnline) throw Refusal("his friend is away");
        Offer(player) = FriendlyBattleProfile(offer.userIdFriend, "", true, offer.friendName);
        player.Tell(New<OfferFriendlyBattleSuccessArgs>(offer.userIdFriend));
        player.Later(5, AnswerOffer);
    });
    // While the offer stands, his battle is another one, which he has left.
    On("profile.endOfferFriendlyBattle", [](Player& player) {
        bool isTooLate = player.lastBattle && !IsPending(player, true);
        Forget(player);
        player.Tell(New<EndOfferFriendlyBattleAnswerArgs>(isTooLate));
    });
    On("profile.acceptFriendlyBattle", [](Player& player) {
        if (!IsPending(player, false)) throw Refusal("nobody waits for him");
        player.isCalledToBattle = true;
    });
    On("profile.declineFriendlyBattle", &Forget);
}

}
