#include "client/common/cards/card_data_list_controller.h"
#include "client/common/profile/profile_data.h"
#include "client/deck/card_info_window.h"
#include "client/deck/cards/deck_card_reference.h"
#include "client/deck/metrics/metric_window.h"
#include "client/deck/special/clan_battle_deck_window.h"
#include "client/deck/special/raid_deck_window.h"
#include "client/deck/special/treasure_deck_window.h"
#include "client/rpc/clan_user/member_state.h"
#include "common/data/raid.h"
#include "common/data/rented_card.h"
#include "common/data/treasure.h"
#include "tests/client/deck/decks_test.h"

namespace Kestrova::Client {

struct SpecialDecksTest : DecksTest {
    void SetUp() override {
        Call(R"(["raidUser", "SetRaidInformation", {"raidId": "noUseVehicleSquads"}],
                ["treasureUser", "SetTreasureInformation", {"treasureId": "1"}])");
        DecksTest::SetUp();
    }
    template <class Window> Window& Open() {
        auto* window = FindFirst<Window>();
        window->Show();
        game.Frames(30);
        return *window;
    }
    // In this window, below the part of that name: "DeployRookie DeploySniper "
    static std::string CardsIn(const WindowBehaviour& window, std::string_view part) {
        std::string names;
        for (auto* one : window.object->GetAllBelow<Card>())
            for (auto* above = one->object->Parent(); above; above = above->Parent())
                if (above->name.Text() == part) names = NameOf(one->cardInfo->key) + " " + names;
        return names;
    }
    // Taps in a window, whose cards are called like those of the decks screen.
    void Tap(const WindowBehaviour& window, const std::string& name) {
        for (auto* one : window.object->GetAllBelow<Button>())
            if (one->object->name.Text() == name) {
                game.Tap(*one->object);
                return game.Frames(30);
            }
        FAIL() << name << " isn't shown";
    }
    void Use(const WindowBehaviour& window, CardType type) {
        Tap(window, "Card_deck_" + NameOf(type));
        Tap(window, "UseBtn");
    }
    Map<Nation, Ref<RaidCardsInHand>> RaidHands() {
        auto& raid = *profile->profileData->raidProfile;
        return raid.raidDeck[raid.raidId]->cardsInHandByNation;
    }
};

// "On foot": whoever has no hand for it gets one of what it allows.
TEST_F(SpecialDecksTest, ARaidsDeckHoldsOnlyWhatTheRaidAllows) {
    auto& window = Open<RaidDeckWindow>();
    auto hand = NamesOf(RaidHands()[Nation::USA]->cardsInHand);
    EXPECT_EQ(hand, "CommanderInfantryOperations DeployRookie DeployBrowningMan TacticalFlares "
                    "TacticalArtilleryAttack DeploySniper DeployCommandos ");
    EXPECT_EQ(CardsIn(window, "Commander"), "CommanderInfantryOperations ");
    Tap(window, "Germany");
    EXPECT_EQ(profile->profileData->raidProfile->raidDeck["noUseVehicleSquads"]->currentNation, Nation::Germany);
    EXPECT_EQ(NamesOf(RaidHands()[Nation::USA]->cardsInHand), hand);
}

TEST_F(SpecialDecksTest, HandsThatHaveGrownTooLongLoseTheirFirstCards) {
    auto full = Deck(Nation::USA).Copy();
    auto& hand = profile->profileData->treasureProfile->treasureDeck;
    Open<TreasureDeckWindow>().Hide();
    auto& kept = hand->cardsInHandByNation[Nation::USA]->cardsInHand;
    EXPECT_EQ(NamesOf(kept), NamesOf(full));
    kept.Insert(0, CardType::TacticalFlares);
    Open<TreasureDeckWindow>().Hide();
    EXPECT_EQ(NamesOf(kept), NamesOf(full));
    kept.Remove(CardType::CommanderInfantryOperations);
    kept.Insert(0, CardType::TacticalFlares);
    Open<TreasureDeckWindow>();
    EXPECT_EQ(kept.Count(), 8);  // the last place is the commander's
    EXPECT_FALSE(kept.Contains(CardType::TacticalFlares));
}

TEST_F(SpecialDecksTest, CardsAreReplacedAsOnTheDecksScreen) {
    auto& window = Open<TreasureDeckWindow>();
    auto& hand = profile->profileData->treasureProfile->treasureDeck->cardsInHandByNation[Nation::USA]->cardsInHand;
    int place = hand.IndexOf(CardType::DeploySniper);
    Use(window, CardType::TacticalFlares);
    game.Tap(*window.cardContainerRef->selectcardtobereplaced);  // beside the deck
    EXPECT_FALSE(window.deckCardRef->DragMode);
    Use(window, CardType::TacticalFlares);
    Tap(window, "Card_deck_DeploySniper");
    EXPECT_EQ(hand[place], CardType::TacticalFlares);
    EXPECT_NE(CardsIn(window, "Hand").find("TacticalFlares"), std::string::npos);
    EXPECT_NE(CardsIn(window, "Store").find("DeploySniper"), std::string::npos);
    EXPECT_TRUE(Deck(Nation::USA).Contains(CardType::DeploySniper));  // the main deck is another
}

TEST_F(SpecialDecksTest, OnlyTheCommanderIsLarge) {
    auto& window = Open<TreasureDeckWindow>();
    for (auto* nation : {"Germany", "USA", "Germany"}) {
        Tap(window, nation);
        for (auto* card : window.object->GetAllBelow<Card>())
            EXPECT_TRUE(card->cardInfo->isCommander || !card->cardVisualizer->IsBigSize) << nation << card->object->name;
    }
}

TEST_F(SpecialDecksTest, AMissingHandIsFilledAndTheOtherStays) {
    Open<TreasureDeckWindow>().Hide();
    auto& deck = *profile->profileData->treasureProfile->treasureDeck;
    auto& own = deck.cardsInHandByNation[Nation::USA]->cardsInHand;
    own.Remove(CardType::DeploySniper);
    auto before = NamesOf(own);
    deck.cardsInHandByNation.Remove(Nation::Germany);
    deck.currentNation = Nation::Germany;
    Open<TreasureDeckWindow>();
    EXPECT_EQ(NamesOf(deck.cardsInHandByNation[Nation::USA]->cardsInHand), before);
    EXPECT_EQ(NamesOf(deck.cardsInHandByNation[Nation::Germany]->cardsInHand), NamesOf(Deck(Nation::Germany)));
}

TEST_F(SpecialDecksTest, ACardsEffectLeadsToTheCommanderOfThisDeck) {
    auto& window = Open<TreasureDeckWindow>();
    Tap(window, "Card_deck_DeployRookie");
    Tap(window, "InfoBtn");
    FindFirst<CardInfoWindow>()->ShowGeneralEffect();
    auto& effect = *FindFirst<MetricWindow>();
    EXPECT_TRUE(effect.isShowing);
    EXPECT_EQ(effect.window->GetBelow<Metric>()->description->text, "+10%");
}

// The player turns to the other nation while his new commander still grows and shrinks. Other screens, which share these
// cards, may have shown some at their top level.
TEST_F(SpecialDecksTest, CardsAreAsNewWhenTheyAreShownAnew) {
    profile->AddCardToProfile(CardType::CommanderCovertOps, 1);
    auto& window = Open<TreasureDeckWindow>();
    window.deckEditor->OnUseCard(CardType::CommanderCovertOps);
    game.Frames(6);
    for (auto* card : window.object->GetAllBelow<Card>()) card->cardVisualizer->SetMaxLevel(true);
    for (auto nation : {Nation::Germany, Nation::USA}) window.ShowNation(nation);
    game.Pass(1);
    for (auto* card : window.object->GetAllBelow<Card>()) {
        EXPECT_EQ(card->cardVisualizer->object->LocalScale().x, 1) << card->object->name;
        EXPECT_NE(card->cardVisualizer->cardLevelText->text, "Top level") << card->object->name;
    }
}

TEST_F(SpecialDecksTest, ALentCardStaysOutOfTheTreasureDeck) {
    auto& lent = *profile->profileData;
    lent.rentedCard = New<RentedCard>();
    lent.rentedCard->cardElement = New<PlayerShopCardsElement>(CardType::CommanderInfantryOperations, 0, 0);
    profile->AddCardToProfile(CardType::CommanderCovertOps, 1);
    lent.rentedCard->isInDeck = false;
    FindFirst<TreasureDeckWindow>()->SaveFirstTreasureDeck();
    auto hand = lent.treasureProfile->treasureDeck->cardsInHandByNation[Nation::USA]->cardsInHand;
    EXPECT_FALSE(hand.Contains(CardType::CommanderInfantryOperations));
    EXPECT_EQ(hand.Last(), CardType::CommanderCovertOps);
}

TEST_F(SpecialDecksTest, ACardThatIsTakenBackLeavesTheOpenDeck) {
    auto& window = Open<TreasureDeckWindow>();
    Tap(window, "Card_deck_TacticalFlares");
    Call(R"(["profile", "RemoveRentedCard", {"rentedCardData": {"cards": {"DeploySniper": {}, "DeployRookie": {}},
             "rentedCard": {"playedThisCard": true}}}])");
    game.Frames(30);
    EXPECT_EQ(CardsIn(window, "Hand") + CardsIn(window, "Store"), "DeployRookie DeploySniper ");
    EXPECT_FALSE(window.deckEditor->chosenCard);
}

TEST_F(SpecialDecksTest, AClanWarHasItsOwnCards) {
    EXPECT_FALSE(Open<ClanBattleDeckWindow>().isShowing);  // without a clan there is none
    EnterClan();
    auto& war = *profile->profileData->userInClanDynamicData->clanWarUserDynamicData;
    war.allCards = {CardType::DeployRookie, CardType::DeploySniper, CardType::DeployTigerTank, CardType::None};
    war.cardsInHand = {CardType::DeployRookie};
    auto& window = Open<ClanBattleDeckWindow>();
    EXPECT_EQ(CardsIn(window, "Hand"), "DeployRookie ");
    EXPECT_EQ(CardsIn(window, "Store"), "DeploySniper ");
    EXPECT_EQ(CardsIn(window, "NotFound"), "DeployTigerTank ");
    Use(window, CardType::DeploySniper);
    EXPECT_EQ(NamesOf(war.cardsInHand), "DeployRookie DeploySniper ");
    Call(R"(["clanUser", "ReceiveClanWarEndRewardToBattle", {"chestType": "None"}])");
    EXPECT_FALSE(window.isShowing);
}

TEST_F(SpecialDecksTest, OpeningADeckAgainMakesNoNewCards) {
    auto cards = [] { return FindFirst<TreasureDeckWindow>()->object->GetAllBelow<Card>(true).size(); };
    Open<TreasureDeckWindow>();
    auto before = cards();
    for (auto* nation : {"Germany", "USA", "Germany", "USA"}) Tap(*FindFirst<TreasureDeckWindow>(), nation);
    EXPECT_EQ(cards(), before);
}

}
