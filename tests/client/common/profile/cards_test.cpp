#include "client/common/cards/card_rarity_controller.h"
#include "client/common/profile/profile_data.h"
#include "client/rpc/profile/login_snapshot.h"
#include "tests/support/logged_in.h"

namespace Kestrova::Client {

using CardType = CardInfo::CardType;
using Nation = CardInfo::Nation;

class ProfileCards : public LoggedIn {
protected:
    ProfileCards() {
        // 16 copies lead to the last level, and five more are worth keeping.
        List<Ref<CardRarityData>> levels;
        for (int copies : {2, 4, 10, 0}) levels.Add(New<CardRarityData>(copies, 0, 0));
        game.Get<CardRarityController>()->cardRarity.Set(CardInfo::CardRarity::Common, New<CardRarity>(levels, 5, 7));
    }
    List<List<CardType>> Decks(Nation nation) { return data.decks[nation]->cards; }

    ProfileData& data = *profile->profileData;
};

TEST_F(ProfileCards, CopiesThatNoUpgradeNeedsArePaidOut) {
    data.cards.Set(CardType::DeployRookie, New<CardProfile>(2, 10, false));
    EXPECT_EQ(profile->GetTotalCards(CardType::DeployRookie), 21);
    EXPECT_EQ(profile->GetExtraCards(CardType::DeployRookie, 8), 3);
    EXPECT_EQ(Call(R"(["profile", "GetRewardCards", {"cardsSlotsData": [{"key": "DeployRookie", "count": 8}]}])"),
              "ChangeAmmo " + aCard + "UpdateProfile ");
    EXPECT_EQ(data.cards[CardType::DeployRookie]->cardCount, 15);
    EXPECT_EQ(data.ammo, 1240 + 3 * 7);
    EXPECT_EQ(Reported(), Lines{"item_changed soft 21 for_max_card_count 1261"});
}

TEST_F(ProfileCards, ANewCardGoesWhereADeckHasRoom) {
    auto decks = Decks(Nation::USA);
    auto commander = CardType::CommanderInfantryOperations;
    decks[1].Remove(commander);  // its last place waits for a commander
    decks[2].Remove(commander);
    decks[2].Remove(CardType::DeploySniper);
    profile->AddCardToProfile(CardType::DeployWarDogs, 1);
    EXPECT_FALSE(decks[0].Contains(CardType::DeployWarDogs));
    EXPECT_FALSE(decks[1].Contains(CardType::DeployWarDogs));
    EXPECT_TRUE(decks[2].Contains(CardType::DeployWarDogs));
    profile->AddCardToProfile(commander, 1);
    for (auto& deck : decks) EXPECT_EQ(deck.Count(), 9);
    profile->AddCardToProfile(CardType::None, 1);
    EXPECT_FALSE(data.cards.Contains(CardType::None)) << "only a later version can show it";
}

TEST_F(ProfileCards, ASwappedChestCardTakesItsAmmoBack) {
    data.cards.Set(CardType::DeployRookie, New<CardProfile>(3, 5, false));
    profile->ChangeCardInChest(CardType::DeployRookie, CardType::DeployBrowningMan, 4);
    EXPECT_EQ(data.ammo, 1240);
    EXPECT_EQ(data.cards[CardType::DeployRookie]->cardCount, 1);
    data.cards.Set(CardType::DeployRookie, New<CardProfile>(3, 8, false));
    profile->ChooseCardInChest(CardType::DeployRookie, CardType::DeployBrowningMan, 4);
    EXPECT_EQ(data.ammo, 1240 - 3 * 7);
    profile->ChooseCardInChest(CardType::DeployRookie, CardType::DeployBrowningMan, 9);
    EXPECT_EQ(data.cards[CardType::DeployRookie]->cardLevel, 3) << "he had it before";

    data.cards.Set(CardType::DeployRookie, New<CardProfile>(0, 9, true));
    profile->ChooseCardInChest(CardType::DeployRookie, CardType::DeployBrowningMan, 9);
    EXPECT_FALSE(data.cards.Contains(CardType::DeployRookie));
    for (auto& deck : Decks(Nation::USA)) EXPECT_FALSE(deck.Contains(CardType::DeployRookie));

    data.cards.Set(CardType::DeployRookie, New<CardProfile>(0, 2, false));
    data.rentedCard = New<RentedCard>();
    data.rentedCard->cardElement = New<PlayerShopCardsElement>(CardType::DeployRookie, 1, 0);
    data.rentedCard->isInDeck = true;
    profile->ChooseCardInChest(CardType::DeployRookie, CardType::DeployBrowningMan, 2);
    EXPECT_FALSE(data.rentedCard->isInDeck) << "a lent card is no more than that without its copies";
}

TEST_F(ProfileCards, PowerCardsCountByRarity) {
    EXPECT_EQ(Call(R"(["profile", "GetPowerPackFreeSuccessfully", {"powerCards": {"epic": 2, "Mythic": 1}}])"),
              "ChangePowerCard ");
    EXPECT_EQ(data.GetPowerCards(CardInfo::CardRarity::Epic), 2);
    EXPECT_EQ(Reported(), Lines{"item_changed card_pep 2 shop_free 2"});
    Call(R"(["profile", "UpgradePowerCardByAmmoSuccess", {"cardRarity": "Common", "powerCard": 1}])");
    EXPECT_EQ(data.GetPowerCards(CardInfo::CardRarity::Common), 1);
}

TEST_F(ProfileCards, SevenCopiesAreExchangedForTwoPowerCards) {
    login->powercardsExchangeData["Common"]->cardCurrency = 3;
    data.cards.Set(CardType::DeployRookie, New<CardProfile>(1, 8, false));
    Decks(Nation::USA)[0].Remove(CardType::DeployRookie);
    EXPECT_EQ(Call(R"(["profile", "ExchangePowercardsSuccess", {"cardType": "DeployRookie", "cardCount": 7,
                       "dogtagCost": 5}])"),
              "ChangePowerCard " + aCard + "AddDogTags ExchangePowercardsSuccess ");
    EXPECT_FALSE(Decks(Nation::USA)[0].Contains(CardType::DeployRookie)) << "he had taken it out";
    EXPECT_EQ(data.GetPowerCards(CardInfo::CardRarity::Common), 6);
    EXPECT_EQ(data.cards[CardType::DeployRookie]->cardCount, 1);
    EXPECT_EQ(data.dogTags, 80);
}

// The server leaves out the decks that don't change.
TEST_F(ProfileCards, NewsWithoutDecksKeepThem) {
    Call(R"(["profile", "UpdateCards", {"cards": {"DeployRookie": {"cardCount": 7}}}])");
    EXPECT_EQ(data.cards[CardType::DeployRookie]->cardCount, 7);
    EXPECT_EQ(Decks(Nation::USA)[0].Count(), 9);
    EXPECT_EQ(Call(R"(["profile", "SendRentedCard", {"rentedCardData": {"cards": {"DeployTigerTank": {"cardCount": 1},
                       "DeployDragon": {}},
                       "rentedCard": {"cardElement": {"cardType": "DeployTigerTank"}}},
                       "shopRentCard": {"isGaveCardForRent": true}}])"),
              "UpdateCardDeckRent SendRentedCard ");
    EXPECT_EQ(data.cards.Count(), 1);
    EXPECT_EQ(Decks(Nation::USA)[0].Count(), 9);
    EXPECT_TRUE(data.shopRentCards->isGaveCardForRent);

    Call(R"(["profile", "UpdateCardDeckRent",
             {"rentedCardData": {"decks": {"Germany": {"decksList": [{"cards": ["DeployTigerTank"]}]}},
             "rentedCard": {"cardElement": {"cardType": "DeployTigerTank"}}}, "nation": "Germany"}])");
    EXPECT_EQ(data.cards.Count(), 1);
    EXPECT_TRUE(Decks(Nation::USA)[0].IsEmpty());
    EXPECT_TRUE(profile->HasRentedCardInCurrentDeck());
}

TEST_F(ProfileCards, ThePriceInTheShopGrowsWithWhatIsMissing) {
    auto prices = login->shopListData->cardsPrices["Common"]->shopCardsPriceElement;
    ASSERT_GE(prices.Count(), 2);
    data.shopCards->cardList[0]->price = 0;  // the server has set none
    EXPECT_EQ(profile->GetShopCardPrice(CardType::DeployRookie, 10, 10), prices[0]->price);
    EXPECT_EQ(profile->GetShopCardPrice(CardType::DeployRookie, 0, 100000), prices.Last()->price);
    data.shopCards->cardList[0]->price = 3;
    EXPECT_EQ(profile->GetShopCardPrice(CardType::DeployRookie, 0, 100000), 3);
}

TEST_F(ProfileCards, ARentWithoutANationKeepsTheOneInPlay) {
    Call(R"(["profile", "UpdateCardDeckRent", {"rentedCardData": {"rentedCard": {}}}])");
    EXPECT_EQ(data.currentNation, Nation::USA);
    EXPECT_EQ(profile->GetCurrentDeck().Count(), 9);
}

}
