#include "client/common/profile/profile_data.h"
#include "client/rpc/profile/player_user_data.h"
#include "tests/support/logged_in.h"
#include "tests/support/record_bytes.h"

namespace Kestrova::Client {

TEST(PlayerUserData, TravelsWithTheNamesOfItsCards) {
    auto player = New<PlayerUserData>();
    player->userId = player->playerName = player->tag = player->arenaKey = player->clanId = player->clanName = "x";
    player->experience = 5;
    player->lastOnlineDate = 6;
    player->cardInHand.Add(CardInfo::CardType::DeployRookie, 3);
    player->favoriteCard.Add(New<FavoriteCardInfo>());
    player->favoriteCard[0]->playedCards.Add(CardInfo::CardType::DeploySniper, 2);

    auto sent = player->ConvertToFixed();
    EXPECT_EQ(sent->cardInHand["DeployRookie"], 3);
    auto received = FromBytes<PlayerUserDataFixed>(Bytes(sent))->ConvertToData();
    EXPECT_EQ(received->cardInHand[CardInfo::CardType::DeployRookie], 3);
    EXPECT_EQ(received->favoriteCard[0]->playedCards[CardInfo::CardType::DeploySniper], 2);
    EXPECT_EQ(received->experience, 5);
    EXPECT_EQ(received->lastOnlineDate, 6);
}

TEST(PlayerUserData, WhatIsAbsentConvertsAsEmpty) {
    PlayerUserData player;
    PlayerUserDataFixed sent;
    player.favoriteCard = nullptr, player.cardInHand = nullptr;
    sent.favoriteCard = nullptr, sent.cardInHand = nullptr, sent.userStatisticAchievements = nullptr;
    EXPECT_TRUE(player.ConvertToFixed()->cardInHand.IsEmpty());
    EXPECT_TRUE(sent.ConvertToData()->userStatisticAchievements.IsEmpty());
}

using ThePlayerHimself = LoggedIn;

TEST_F(ThePlayerHimself, ShowsHisDeckAndAchievements) {
    auto& data = *profile->profileData;
    auto deck = data.GetCurrentDeck();
    data.cards[deck[0]]->cardLevel = 4;
    data.cards.Remove(deck[1]);
    data.userStatistic->userStatistic = {{"Victory", 7}, {"MaxBattlePoints", 300}, {"OpenedChestsResolve", 2}};
    PlayerUserData player(data);
    EXPECT_EQ(player.userId, "player-1");
    EXPECT_EQ(player.cardsFound, data.cards.Count());
    EXPECT_EQ(player.cardInHand.Count(), deck.Count());
    EXPECT_EQ(player.cardInHand[deck[0]], 4);
    EXPECT_EQ(player.cardInHand[deck[1]], 0);
    EXPECT_EQ(player.countVictory, 7);
    EXPECT_EQ(player.maxBattlePoints, 300);
    EXPECT_EQ(ToJson(player.userStatisticAchievements), R"({"OpenedChestsResolve":2})");
    EXPECT_EQ(player.clanMemberType, ClanInfo::MemberType::NoClan);
}

}
