#include "client/mainmenu/player_user_data.h"
#include <gtest/gtest.h>
#include "tests/record_bytes.h"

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

}
