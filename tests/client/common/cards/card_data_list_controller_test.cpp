#include "client/common/cards/card_data_list_controller.h"
#include <gtest/gtest.h>
#include "client/common/improvements/improvement_lists.h"
#include "common/data/statistics.h"
#include "tests/support/fresh_core.h"

namespace Kestrova::Client {
namespace {

using CardType = CardInfo::CardType;
using CardRarity = CardInfo::CardRarity;

class Cards : public testing::Test {
protected:
    void SetUp() override {
        game.Start<CardDataListController>();
        cards = game.Get<CardDataListController>();
    }
    Ref<CardData> Add(CardType cardType, int price = 0, CardRarity rarity = CardRarity::Common) {
        auto card = New<CardData>();
        card->key = cardType;
        card->price = price;
        card->cardRarity = rarity;
        cards->cardData.Add(card);
        return card;
    }
    CardType Favorite(Map<CardType, int> playedCards) {
        auto day = New<FavoriteCardInfo>();
        day->playedCards = playedCards;
        return cards->GetFavoriteCardInfo({day});
    }

    FreshCore game;
    CardDataListController* cards;
};

TEST_F(Cards, OfALaterVersionAreLeftOut) {
    auto known = Add(CardType::DeployRookie), later = Add(CardType::None);  // as each of their numbers is read
    cards->SetCardData({known, later, later});
    EXPECT_EQ(cards->cardData.Count(), 1);
}

TEST_F(Cards, TheCollectionLeavesOutWhatNobodyCanGet) {
    Add(CardType::DeployBase);
    Add(CardType::DeployRookie);
    Add(CardType::DeploySniper)->rankPlayerToOpenCard = -1;
    EXPECT_EQ(cards->GetMaxCardCount(), 1);
}

TEST_F(Cards, TheFavoriteIsPlayedMostAndRarest) {
    Add(CardType::DeployRookie);
    Add(CardType::DeploySniper, 0, CardRarity::Epic);
    EXPECT_EQ(cards->GetFavoriteCardInfo({}), CardType::None);
    EXPECT_EQ(Favorite({{CardType::DeployRookie, 5}, {CardType::DeploySniper, 3}}), CardType::DeployRookie);
    EXPECT_EQ(Favorite({{CardType::DeployRookie, 5}, {CardType::DeploySniper, 5}}), CardType::DeploySniper);
}

TEST_F(Cards, TheCommanderLowersTheAveragePriceAndDoesNotCount) {
    Add(CardType::DeployRookie, 2);
    Add(CardType::DeploySniper, 3);
    Add(CardType::DeployRangers, 4);
    Add(CardType::CommanderCovertOps, 9)->isCommander = true;
    auto general = New<ImprovementGeneralData>();
    general->generalDifferencesPassive = New<GeneralDifferencesPassive>();
    general->generalDifferencesPassive->powerDownPriceCard = 1;
    game.Get<ImprovementGeneralListController>()->improvementGeneralList.Add(CardType::CommanderCovertOps, general);

    List<CardType> deck = {CardType::DeployRookie, CardType::DeploySniper, CardType::DeployRangers};
    EXPECT_EQ(cards->GetCostAverageCostCurrentDeck(deck), 3);
    deck.Add(CardType::CommanderCovertOps);
    deck.Add(CardType::DeployTwoShermans);  // the server's tables lack it
    EXPECT_EQ(cards->GetCostAverageCostCurrentDeck(deck), 2);
}

}
}
