#include "base/json/json.h"
#include "client/common/cards/card_data_list_controller.h"
#include "client/common/global_controller.h"
#include "client/common/profile/profile_data.h"
#include "client/deck/card_info_window.h"
#include "client/deck/card_info_window_btn.h"
#include "client/deck/cards/card.h"
#include "client/deck/cards/card_drag.h"
#include "client/deck/metrics/metric.h"
#include "client/deck/metrics/metric_window.h"
#include "client/deck/screen/deck_controller_reference.h"
#include "client/deck/upgrade_window.h"
#include "client/mainmenu/horizontal_scroll_snap.h"
#include "client/mainmenu/main_menu_restore_controller.h"
#include "client/rpc/client_rpc_controller.h"
#include "client/ui/notification_wnd.h"
#include "common/data/rented_card.h"
#include "common/triggers/trigger_system.h"
#include "engine/window/screen.h"
#include "framework/rpc/empty_args.h"
#include "tests/client/deck/decks_test.h"

namespace Kestrova::Client {

TEST_F(DecksTest, AFullDecksCardIsReplacedByADragOrATap) {
    auto& deck = Deck(Nation::USA);
    Use(CardType::TacticalFlares);
    Drag(*FindByName("CardDrag"), *CardOf(CardType::DeployRookie));
    EXPECT_EQ(NamesOf(deck), "TacticalFlares DeployBrowningMan DeployTwoShermans DeployDivisionGun DeployCommandos "
                             "DeployWillysGun DeploySniper TacticalArtilleryAttack CommanderInfantryOperations ");
    ASSERT_FALSE(FindByName("CardDrag"));
    Use(CardType::DeployRookie);
    Tap(CardType::DeploySniper);
    EXPECT_EQ(NamesOf(deck), "TacticalFlares DeployBrowningMan DeployTwoShermans DeployDivisionGun DeployCommandos "
                             "DeployWillysGun DeployRookie TacticalArtilleryAttack CommanderInfantryOperations ");
}

TEST_F(DecksTest, ATapBesideTheDeckLeavesItAsItIs) {
    auto before = NamesOf(Deck(Nation::USA));
    Use(CardType::TacticalFlares);
    Drag(*FindByName("CardDrag"), *FindByName("AverageCost"));
    EXPECT_TRUE(FindByName("CardDrag"));
    auto tilt = [] { return CardOf(CardType::DeploySniper)->Get<Card>()->cardVisualizer->object->LocalAngles().z; };
    EXPECT_TRUE(game.Await([&] { return tilt() > 1; }));
    Tap("Selectcardtobereplaced");
    EXPECT_EQ(tilt(), 0);
    EXPECT_FALSE(FindByName("CardDrag"));
    EXPECT_EQ(NamesOf(Deck(Nation::USA)), before);
}

// The last drag ended over a card of the deck, since the player was called away.
TEST_F(DecksTest, ADragForgetsWhereTheLastOneWas) {
    auto before = NamesOf(Deck(Nation::USA));
    Use(CardType::TacticalFlares);
    decks->deckControllerReference->deckCardReference->DragReadyCardForChange(CardType::DeploySniper);
    Tap("Deck2");
    Tap("Deck1");
    Use(CardType::TacticalFlares);
    Drag(*FindByName("CardDrag"), *FindByName("AverageCost"));
    EXPECT_EQ(NamesOf(Deck(Nation::USA)), before);
}

TEST_F(DecksTest, AGiftDisturbsNoChoice) {
    Tap(CardType::DeployRookie);
    profile->AddCardToProfile(CardType::DeploySniper, 1);
    game.Frames(2);
    EXPECT_TRUE(FindByName("UpgradeBtn") || FindByName("InfoBtn")) << "of the chosen card";
    Tap(CardType::DeployRookie);
    Use(CardType::TacticalFlares);
    profile->AddCardToProfile(CardType::DeploySniper, 1);
    game.Frames(2);
    EXPECT_TRUE(FindByName("CardDrag"));
}

// A clan mate may give them, or he exchanges power cards.
TEST_F(DecksTest, AChosenCardCanBeUpgradedWhileHeHasEnoughCopies) {
    profile->profileData->powerCards = {};
    profile->profileData->cards.Set(CardType::DeployCommandos, New<CardProfile>(0, 1, false));  // it takes two
    Tap(CardType::DeployCommandos);
    EXPECT_FALSE(FindByName("UpgradeBtn"));
    profile->AddCardToProfile(CardType::DeployCommandos, 1);
    EXPECT_TRUE(FindByName("UpgradeBtn"));
    EXPECT_FALSE(FindByName("InfoBtn"));
    profile->ReduceCardFromProfile(CardType::DeployCommandos, 1);
    EXPECT_FALSE(FindByName("UpgradeBtn"));
}

TEST_F(DecksTest, TheServerMayChangeACardsPriceAndTakeCardsAway) {
    auto& tables = *game.Get<CardDataListController>();
    tables.SetCardData(tables.cardData);  // as a login does
    tables.GetCardByType(CardType::DeploySniper)->price = 9;
    decks->PreOpen();
    EXPECT_EQ(CardOf(CardType::DeploySniper)->Get<Card>()->cardVisualizer->cardStartText->text, "9");
    EXPECT_EQ(CardOf(CardType::DeploySniper)->Parent()->name, "Hand");
    Call(R"(["profile", "UpdateCards", {"cards": {"DeployRookie": {}}}])");
    EXPECT_EQ(CardOf(CardType::DeploySniper)->Parent()->name, "NotFound");
}

TEST_F(DecksTest, ADeckThatThereIsntCantBeChosen) {
    profile->profileData->decks[Nation::USA]->cards.RemoveAt(2);
    decks->SetNation(Nation::USA, false, true);
    for (auto [name, isThere] : {std::pair{"Deck1", true}, {"Deck2", true}, {"Deck3", false}})
        EXPECT_EQ(FindByName(name)->Get<Button>()->interactable, isThere) << name;
}

TEST_F(DecksTest, ALevelBeyondItsTableIsLikeTheLastOne) {
    profile->profileData->cards[CardType::DeployRookie]->cardLevel = 99;
    game.TakeLog();
    decks->PreOpen();
    Tap(CardType::DeployRookie);
    Tap("InfoBtn");
    EXPECT_TRUE(FindFirst<CardInfoWindow>()->isShow);
    EXPECT_FALSE(FindFirst<CardInfoWindow>()->UpgradeCardButton()->IsActive());
    EXPECT_EQ(game.TakeLog().find("failed"), std::string::npos);
}

// Else the cards of the old deck would stay above the new one.
TEST_F(DecksTest, WhoeverTurnsAwayUsesNoCardAnyMore) {
    const auto before = NamesOf(Deck(Nation::USA));
    for (auto* turn : {"Deck2", "Deck1", "Germany", "Emoji"}) {
        Tap("USA");
        Use(CardType::TacticalFlares);
        Tap(turn);
        if (FindByName("ButtonCenter")) Tap("ButtonCenter");  // the deck isn't full
        EXPECT_FALSE(FindByName("CardDrag")) << turn;
        EXPECT_FALSE(CardOf(CardType::DeploySniper) && CardOf(CardType::DeploySniper)->Get<Card>()->isCanChange) << turn;
        EXPECT_EQ(FindByName("UpContainer") ? FindByName("UpContainer")->ChildCount() : 0, 0) << turn;
    }
    EXPECT_EQ(NamesOf(Deck(Nation::USA)), before);
}

TEST_F(DecksTest, ACardTakesAFreePlaceAtOnceAndInNoDeckTwice) {
    Tap("Germany");
    Tap("ButtonCenter");  // the deck isn't full
    Deck(Nation::Germany).Remove(CardType::DeployMGTeam);
    decks->ChangeDeck(false);
    Use(CardType::DeployMGTeam);
    for (int number : {0, 1, 2}) {
        auto& deck = Deck(Nation::Germany, number);
        EXPECT_EQ(deck.Count(), 4) << number;
        EXPECT_EQ(deck.IndexOf(CardType::DeployMGTeam), 3) << number;
    }
}

TEST_F(DecksTest, AGermanDeckIsPlayedOnceItIsFull) {
    auto& player = *profile->profileData;
    const auto commander = CardType::CommanderArmoredFist;
    game.Get<GlobalController>()->maxSlots = Deck(Nation::Germany).Count() + 1;
    player.cards.Set(commander, New<CardProfile>(0, 1, false));
    decks->CreateCardsAndSetVisualParams();
    Tap("Germany");
    Tap("ButtonCenter");  // his commander is missing
    EXPECT_EQ(player.currentNation, Nation::USA);
    Use(commander);
    EXPECT_EQ(player.currentNation, Nation::Germany);
    player.currentNation = Nation::USA;
    Tap("Germany");
    EXPECT_EQ(player.currentNation, Nation::Germany) << "he looks at it already";
}

// His deck isn't full, so he can't play with it; but he stays where he upgrades.
TEST_F(DecksTest, AnUpgradeDoesntTurnToTheOtherNation) {
    Tap("Germany");
    Tap("ButtonCenter");
    profile->ReduceCardFromProfile(CardType::DeployGrenadiers, 1);
    EXPECT_EQ(decks->Nation, Nation::Germany);
    EXPECT_EQ(FindByName("TxtAverageCost")->Get<Text>()->text, "2.8") << "of the deck that he sees";
    EXPECT_EQ(profile->profileData->currentNation, Nation::USA);
}

// So few German cards make no deck.
TEST_F(DecksTest, ALentCardIsShownButChangesNoNationToPlayWith) {
    auto& player = *profile->profileData;
    player.cards.Set(CardType::DeployTigerTank, New<CardProfile>(0, 1, false));
    player.rentedCard->cardElement->cardType = CardType::DeployTigerTank;
    profile->OnSendRentedCard();
    game.Frames(30);
    EXPECT_EQ(decks->Nation, Nation::Germany);
    EXPECT_EQ(player.currentNation, Nation::USA);
}

TEST_F(DecksTest, AnUpgradeIsSeenAtOnceAndStays) {
    server.Answer("profile.getUpgradeByAmmo", "[]");  // which knows nothing of so many copies
    auto& rookie = *profile->profileData->cards[CardType::DeployRookie];
    rookie.cardCount = 1000;
    int level = rookie.cardLevel, ammo = profile->profileData->ammo;
    decks->CreateCardsAndSetVisualParams();
    Tap(CardType::DeployRookie);
    Tap("UpgradeBtn");
    ASSERT_TRUE(FindFirst<CardInfoWindow>()->isShow);
    game.Tap(*FindFirst<CardInfoWindow>()->UpgradeCardButton());
    game.Frames(30);
    EXPECT_EQ(profile->profileData->cards[CardType::DeployRookie]->cardLevel, level + 1);
    EXPECT_LT(profile->profileData->ammo, ammo);
    EXPECT_TRUE(FindFirst<UpgradeWindow>()->isShowing);
    EXPECT_FALSE(FindFirst<CardInfoWindow>()->isShow);
    game.Pass(1);
    auto& shown = *FindFirst<UpgradeWindow>()->cardVisualizer->cardUpgradeText;
    EXPECT_TRUE(shown.object->IsActive());
    EXPECT_EQ(shown.text, CardOf(CardType::DeployRookie)->Get<Card>()->cardVisualizer->cardUpgradeText->text);
}

TEST_F(DecksTest, WithoutALineThereIsNoUpgrade) {
    auto& rookie = *profile->profileData->cards[CardType::DeployRookie];
    rookie.cardCount = 1000;
    int level = rookie.cardLevel, ammo = profile->profileData->ammo;
    decks->CreateCardsAndSetVisualParams();
    Tap(CardType::DeployRookie);
    Tap("UpgradeBtn");
    game.Get<ClientRpcController>()->isLogin = false;
    decks->deckControllerReference->deckCardReference->OnUpgradeCard();
    EXPECT_EQ(rookie.cardLevel, level);
    EXPECT_EQ(profile->profileData->ammo, ammo);
}

TEST_F(DecksTest, ARefusedUpgradeIsTakenBack) {
    auto state = [this] {
        return ToJson(profile->profileData->cards) + std::to_string(profile->profileData->ammo);
    };
    profile->profileData->cards[CardType::DeployRookie]->cardCount = 1000;
    decks->CreateCardsAndSetVisualParams();
    auto before = state();
    server.Answer("profile.getUpgradeByAmmo", R"([["profile", "UpdateProfileDataUnsuccess"]])");
    Tap(CardType::DeployRookie);
    Tap("UpgradeBtn");
    game.Tap(*FindFirst<CardInfoWindow>()->UpgradeCardButton());
    EXPECT_TRUE(game.Await([] { return FindFirst<UpgradeWindow>()->isShowing; }));
    EXPECT_TRUE(game.Await([&] { return state() == before; }));
    EXPECT_FALSE(FindFirst<UpgradeWindow>()->isShowing) << "it speaks of his success";
    EXPECT_TRUE(FindFirst<NotificationWnd>()->isShowing);
}

TEST_F(DecksTest, ARefusedUpgradeTakesNoOtherWithIt) {
    auto level = [this](CardType type) { return profile->profileData->cards[type]->cardLevel; };
    int rookies = level(CardType::DeployRookie), gunners = level(CardType::DeployBrowningMan);
    profile->profileData->cards[CardType::DeployRookie]->cardCount = 1000;
    decks->CreateCardsAndSetVisualParams();
    server.Answer("profile.getUpgradeByAmmo", R"([["profile", "UpdateProfileDataUnsuccess"]])");
    auto& hub = *decks->deckControllerReference->deckCardReference;
    for (auto type : {CardType::DeployRookie, CardType::DeployBrowningMan}) {  // before the server has answered
        hub.OnEventClickCard(*CardOf(type)->Get<CardCanChoose>());
        hub.OnUpgradeCard();
        hub.OnUpgradeCard();
    }
    EXPECT_EQ(level(CardType::DeployRookie), rookies + 1);
    EXPECT_TRUE(game.Await([&] { return level(CardType::DeployRookie) == rookies; }));
    game.Pass(1);
    EXPECT_EQ(level(CardType::DeployBrowningMan), gunners + 1);
    EXPECT_TRUE(FindFirst<UpgradeWindow>()->isShowing) << "of the other card";
}

TEST_F(DecksTest, AnUpgradeThatIsLostWithTheLineIsCelebratedNoMore) {
    server.Answer("profile.getUpgradeByAmmo", "[]");
    server.Answer("time.getServerTime", "[]");  // so nobody knows whether it has arrived
    auto& rookie = *profile->profileData->cards[CardType::DeployRookie];
    for (bool isLost : {false, true}) {
        rookie.cardCount = 1000;
        decks->CreateCardsAndSetVisualParams();
        Tap(CardType::DeployRookie);
        Tap("UpgradeBtn");
        game.Tap(*FindFirst<CardInfoWindow>()->UpgradeCardButton());
        game.Pass(1);
        if (isLost) --rookie.cardLevel;  // in the new profile
        decks->SetEnabled(false);
        decks->SetEnabled(true);
        EXPECT_EQ(FindFirst<UpgradeWindow>()->isShowing, !isLost);
        EXPECT_EQ(FindFirst<NotificationWnd>()->isShowing, isLost);
        FindFirst<UpgradeWindow>()->Hide();
    }
}

// Cards' windows are as high as their rows.
TEST_F(DecksTest, ASquadsValuesStandOnTheRowThatLeadsToThem) {
    auto& frame = *FindFirst<MetricWindow>()->window;
    auto height = [](const SceneObject& part, float y) { return part.World().At({0, y, 0}).y; };
    for (auto card : {CardType::TacticalBarrack, CardType::DeploySAUTank}) {
        decks->OnShowCardInfo(card, New<CardInfoWindowBtnNotFound>(), true);
        game.Frames(2);
        auto rows = FindFirst<CardInfoWindow>()->object->GetAllBelow<Metric>();
        auto row = std::ranges::find_if(rows, [](auto* one) { return one->infoButton->IsActive(); });
        ASSERT_NE(row, rows.end());
        (*row)->InfoBtnClick();
        game.Frames(2);
        auto& line = *(*row)->object;
        EXPECT_NEAR(height(frame, frame.rectangle->Low().y), height(line, line.rectangle->High().y), 1) << NameOf(card);
        EXPECT_LT(height(frame, frame.rectangle->High().y), Screen::size.y) << NameOf(card);
    }
}

TEST_F(DecksTest, AnUpgradeShowsNoNumbersOfTheOneBefore) {
    auto& window = *FindFirst<UpgradeWindow>();
    auto& card = *CardOf(CardType::DeployRookie)->Get<Card>()->cardVisualizer;
    decks->OnShowCardInfo(CardType::DeployRookie, New<CardInfoWindowBtnNotFound>(), true);
    auto numbers = FindFirst<CardInfoWindow>()->object->GetAllBelow<Metric>();
    ASSERT_GT(numbers.size(), 1u);
    for (int level : {1, 2}) {
        window.Show(CardType::DeployRookie, card, level, 5, 5, numbers);
        game.Pass(1);  // the copies are used up, and the first number is about to come
        for (auto& row : window.metricUpgrade) EXPECT_FALSE(row->object->IsActive()) << level;
    }
}

TEST_F(DecksTest, AnUpgradeUsesUpPowerCardsBeforeHisCopies) {
    auto& window = *FindFirst<UpgradeWindow>();
    auto type = CardType::DeployRookie;
    window.Show(type, *CardOf(type)->Get<Card>()->cardVisualizer, 1, 5, 20, {});
    EXPECT_EQ(window.textFill->text, "20/20");
    struct { float seconds, yellow, blue; const char* text; } moments[] = {
        {0.4f, 0.84f, 0.25f, "2/20"}, {0.25f, 0.15f, 0.25f, "0/20"}, {0.1f, 0, 0.16f, "0/20"}, {0.1f, 0, 0, "0/20"}};
    for (auto& moment : moments) {
        game.Pass(moment.seconds);
        EXPECT_NEAR(window.trFillYellow->fill, moment.yellow, 0.06f);
        EXPECT_NEAR(window.trFillBlue->fill, moment.blue, 0.06f);
        EXPECT_EQ(window.textFill->text, moment.text);
    }
}

// He has four of five copies, and power cards for the rest.
TEST_F(DecksTest, AnUpgradeTakesPowerCardsForMissingCopies) {
    auto& gunner = *profile->profileData->cards[CardType::DeployBrowningMan];
    int level = gunner.cardLevel, before = profile->profileData->GetPowerCards(CardInfo::CardRarity::Common);
    Tap(CardType::DeployBrowningMan);
    Tap("UpgradeBtn");
    game.Tap(*FindFirst<CardInfoWindow>()->UpgradeCardButton());
    EXPECT_TRUE(game.Await([&] { return profile->profileData->GetPowerCards(CardInfo::CardRarity::Common) < before; }));
    EXPECT_EQ(gunner.cardLevel, level + 1);
    EXPECT_EQ(gunner.cardCount, 0);
}

TEST_F(DecksTest, WithoutAmmoTheWayLeadsToTheShop) {
    profile->profileData->ammo = 0;
    int level = profile->profileData->cards[CardType::DeployBrowningMan]->cardLevel;
    Tap(CardType::DeployBrowningMan);
    Tap("UpgradeBtn");
    game.Tap(*FindFirst<CardInfoWindow>()->UpgradeCardButton());
    game.Frames(30);
    EXPECT_EQ(profile->profileData->cards[CardType::DeployBrowningMan]->cardLevel, level);
    Tap("ButtonCenter");
    EXPECT_EQ(FindFirst<HorizontalScrollSnap>()->currentScreen, int(PanelScreenType::Shop));
}

TEST_F(DecksTest, AnUpgradeIsPaidWithDogTagsIfTheServerOffersIt) {
    auto& gunner = *profile->profileData->cards[CardType::DeployBrowningMan];
    int level = gunner.cardLevel;
    Tap(CardType::DeployBrowningMan);
    Call(R"(["profile", "ShowUpgradeForDogTags", {"dogTags": 100000}])");
    game.Frames(30);
    Tap("ButtonCenter");  // he hasn't so many, which the next message says
    EXPECT_EQ(gunner.cardLevel, level);
    FindFirst<NotificationWnd>()->Hide();
    Call(R"(["profile", "ShowUpgradeForDogTags", {"dogTags": 2}])");
    game.Frames(30);
    Tap("ButtonCenter");
    EXPECT_EQ(gunner.cardLevel, level + 1);
    EXPECT_TRUE(FindFirst<UpgradeWindow>()->isShowing);
}

TEST_F(DecksTest, TheNextCommanderEndsTheEffectsOfTheLast) {
    auto effectOn = [](CardType type) { return CardOf(type)->Get<Card>()->generalEffect; };
    game.Get<TriggerSystem>()->SetBoolParameter(TriggerBoolParameters::is_decks_general_properties, true);
    profile->AddCardToProfile(CardType::CommanderSupportTactic, 1);
    decks->CreateCardsAndSetVisualParams();
    auto& deck = Deck(Nation::USA);
    int place = deck.IndexOf(CardType::CommanderInfantryOperations);
    ASSERT_GE(place, 0);
    decks->ShowTutorialGeneralEffect();  // one card after the other
    deck[place] = CardType::CommanderSupportTactic;
    decks->ChangeDeck(false);
    game.Pass(6);
    EXPECT_EQ(effectOn(CardType::DeployRookie), CardType::None);
    EXPECT_EQ(effectOn(CardType::TacticalArtilleryAttack), CardType::CommanderSupportTactic);
    auto* card = CardOf(CardType::TacticalArtilleryAttack)->Get<Card>();
    EXPECT_EQ(card->GetPriceModifier(), 1);
    EXPECT_EQ(card->cardVisualizer->cardStartText->text, std::to_string(card->cardInfo->price - 1));
}

TEST_F(DecksTest, NoOtherDeckIsChosenWhileACommandersEffectsAppear) {
    auto& chosen = profile->profileData->nationCurrentDeck[Nation::USA];
    profile->profileData->decks[Nation::USA]->cards.RemoveAt(2);
    decks->SetNation(Nation::USA, false, true);
    struct {
        const char* end;
        std::function<void()> bring;
    } cases[] = {
        {"all have appeared", [this] { game.Pass(12); }},
        {"a look at the emoji", [this] { Tap("Emoji"), Tap("USA"); }},
        {"another page", [this] { Tap("BattleButton"), game.Pass(12), Tap("DecksButton"); }},
        {"a new profile", [] { FindFirst<MainMenuRestoreController>()->ShowNewProfile(); }},
    };
    for (auto& [end, bring] : cases) {
        decks->SetDeck(0, false, false);
        decks->ShowTutorialGeneralEffect();
        Tap("Deck2");
        EXPECT_EQ(chosen, 0);
        EXPECT_TRUE(FindByName("Deck3")->Get<Button>()->IsEnabled()) << "it would lose its grey";
        bring();
        Tap("Deck2");
        EXPECT_EQ(chosen, 1) << end;
    }
}

TEST_F(DecksTest, ACommanderForAllCardsIsSeenOnOtherCommandersToo) {
    game.Get<TriggerSystem>()->SetBoolParameter(TriggerBoolParameters::is_decks_general_properties, true);
    profile->AddCardToProfile(CardType::CommanderUnstoppableAttack, 1);
    auto& deck = Deck(Nation::USA);
    deck[deck.IndexOf(CardType::CommanderInfantryOperations)] = CardType::CommanderUnstoppableAttack;
    decks->CreateCardsAndSetVisualParams();
    decks->ChangeDeck(false);
    auto effectOn = [](CardType type) { return CardOf(type)->Get<Card>()->generalEffect; };
    EXPECT_EQ(effectOn(CardType::DeployRookie), CardType::CommanderUnstoppableAttack);
    EXPECT_EQ(effectOn(CardType::CommanderInfantryOperations), CardType::CommanderUnstoppableAttack);
}

// It brings up its nation. The deck there is full, so he says which card makes room for it.
TEST_F(DecksTest, ALentCardComesIsUsedAndLeaves) {
    auto ask = [this](const char* request) {
        game.Get<ClientRpcController>()->Send("profile", request, New<EmptyArgs>());
    };
    auto isUsed = [this] { return Deck(Nation::USA).Contains(CardType::DeployRocketVehicle); };
    auto before = NamesOf(Deck(Nation::USA));
    Tap("Germany");
    Tap("ButtonCenter");  // the deck isn't full
    ask("rentCard");
    EXPECT_TRUE(game.Await([] { return FindByName("CardDrag"); }));
    EXPECT_EQ(decks->Nation, Nation::USA);
    EXPECT_TRUE(FindByName("CardDrag")->GetBelow<CardVisualizer>()->IsRentedCard());
    Tap(CardType::DeploySniper);
    EXPECT_TRUE(isUsed());
    Tap(CardType::DeployRookie);
    Tap("InfoBtn");
    EXPECT_TRUE(FindFirst<CardInfoWindow>()->isShow);
    ask("removeRentedCard");
    EXPECT_TRUE(game.Await([&] { return !isUsed(); }));
    EXPECT_FALSE(FindFirst<CardInfoWindow>()->isShow) << "its card is no longer chosen";
    EXPECT_EQ(NamesOf(Deck(Nation::USA)), before);
    EXPECT_TRUE(FindFirst<NotificationWnd>()->isShowing);  // he hasn't played it
}

// Power cards would make up for all the copies that he lacks.
struct LentCardTest : DecksTest {
    const CardType lent = CardType::DeployRocketVehicle;

    void SetUp() override {
        DecksTest::SetUp();
        profile->profileData->cards.Set(lent, New<CardProfile>(0, 0, false));
        profile->profileData->rentedCard->cardElement->cardType = lent;
        profile->SetPowerCardToProfile(game.Get<CardDataListController>()->GetCardByType(lent)->cardRarity, 9);
        decks->CreateCardsAndSetVisualParams();
    }
    CardVisualizer& Look() { return *CardOf(lent)->Get<Card>()->cardVisualizer; }
};

TEST_F(LentCardTest, CanBeUpgradedOnceItIsHisOwn) {
    for (bool isHis : {false, true}) {
        if (isHis) profile->AddCardToProfile(lent, 1);
        EXPECT_EQ(Look().IsRentedCard(), !isHis);
        EXPECT_EQ(Look().cardFillYellowArrow->IsActiveSelf(), isHis);
        Tap(lent);
        EXPECT_EQ(bool(FindByName("UpgradeBtn")), isHis);
        Tap(lent);
    }
}

TEST_F(LentCardTest, StaysIfItIsHisOwnByNow) {
    Tap("BattleButton");
    profile->AddCardToProfile(lent, 1);
    Call(R"(["profile", "RemoveRentedCard", {"rentedCardData": {"rentedCard": {"isInDeck": true}}}])");
    Tap("ButtonCenter");  // he reads all the same that the rental is over
    Tap("DecksButton");
    EXPECT_FALSE(Look().IsRentedCard());
}

}
