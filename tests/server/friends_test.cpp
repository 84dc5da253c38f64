#include <gtest/gtest.h>
#include "client/rpc/profile/friendly_battle.h"
#include "client/rpc/profile/friends.h"
#include "server/people.h"
#include "server/requests.h"
#include "tests/support/fresh_core.h"

namespace Server {

// What friends of the stand-in server's player do, and what he can ask of them.
class ServerFriends : public testing::Test {
protected:
    std::string Ask(const std::string& request, Ref<Record> argument = nullptr) {
        try {
            return Names(player->Answer({"profile", request, argument}));
        } catch (const Refusal& refusal) {
            return refusal.what();
        }
    }
    std::string Pass(int seconds) { return Names(player->Pass(seconds)); }
    static std::string Names(const List<Ref<Invocation>>& calls) {
        std::string names;
        for (auto& call : calls) names += (names.empty() ? "" : " ") + call->methodName;
        return names;
    }
    // Each friend answers in his own way.
    std::string Offer(const char* friendId) {
        auto answer = Ask("offerFriendlyBattle", New<OfferFriendlyBattleArgs>(friendId, "Friend"));
        if (answer != "OfferFriendlyBattleSuccess") return answer;
        answer = Pass(5);
        return player->isCalledToBattle ? "battle" + answer : answer;
    }

    FreshCore game;
    Ref<Player> player = Player::Load("veteran");
};

TEST_F(ServerFriends, AnswerAnOfferOfABattle) {
    EXPECT_EQ(Offer("player-15"), "HideOfferFriendlyBattle");
    EXPECT_EQ(Offer("player-48"), "");
    EXPECT_EQ(Offer("player-2"), "a battle is being arranged already");
    EXPECT_EQ(Ask("endOfferFriendlyBattle"), "EndOfferFriendlyBattleAnswer");
    EXPECT_EQ(Offer("player-48"), "");
    EXPECT_EQ(Pass(25), "HideOfferFriendlyBattle");
    EXPECT_EQ(Offer("player-9"), "his friend is away");
    EXPECT_EQ(Offer("player-2"), "battle");
}

TEST_F(ServerFriends, AnOfferIsWithdrawnWhileABattleThatHeHasLeftGoesOn) {
    player->lastBattle = New<LastBattle>();
    Offer("player-48");
    auto answer = player->Answer({"profile", "endOfferFriendlyBattle", nullptr});
    EXPECT_FALSE(As<EndOfferFriendlyBattleAnswerArgs>(answer[0]->arguments)->isMatchStarted);
}

TEST_F(ServerFriends, CallToABattleThemselves) {
    Ask("getAllPlayersUserDataFromFriend");
    EXPECT_EQ(Ask("acceptFriendlyBattle"), "nobody waits for him");
    EXPECT_NE(Pass(45).find("ShowRequestFriendlyBattle"), std::string::npos);
    EXPECT_NE(Pass(30).find("HideRequestFriendlyBattle"), std::string::npos);
    EXPECT_NE(Pass(30 * 60).find("ShowRequestFriendlyBattle"), std::string::npos);
    EXPECT_EQ(Ask("acceptFriendlyBattle"), "");
    EXPECT_TRUE(player->isCalledToBattle);
}

TEST_F(ServerFriends, SeeTheDeckThatHeFightsWith) {
    auto hand = People(*player).Find(player->serverUserId)->cardInHand;
    for (auto card : DeckOf(*player)) EXPECT_TRUE(hand.Contains(NameOf(card))) << NameOf(card);
}

TEST_F(ServerFriends, ComeAndGo) {
    player->friendsId.Clear();
    EXPECT_EQ(Ask("addFriend", New<AddFriendArgs>("player-7", "")), "UpdateFriendPlayerUserData");
    EXPECT_EQ(Ask("addFriend", New<AddFriendArgs>("player-1", "")), "AddFriendUnsuccessfully");
    EXPECT_EQ(Ask("addFriend", New<AddFriendArgs>("stranger", "")), "AddFriendUnsuccessfully");
    EXPECT_EQ(Ask("sendFriendRequest", New<SendFriendRequestArgs>("player-8")), "");
    EXPECT_EQ(Pass(8), "UpdateFriendPlayerUserData");
    EXPECT_EQ(player->friendsId.Count(), 2);
    EXPECT_EQ(Ask("removeFriend", New<RemoveFriendArgs>("player-7", nullptr)), "RemoveFriendSuccessfully");
    EXPECT_EQ(player->friendsId.Count(), 1);
}

}
