#include "client/mainmenu/crates/open_crate_window.h"
#include "base/json/json.h"
#include "client/common/cards/card_data_list_controller.h"
#include "client/deck/cards/card_visualizer.h"
#include "client/mainmenu/chests/chest_slot_element.h"
#include "client/mainmenu/chests/menu_chest_controller.h"
#include "client/mainmenu/crates/crate_card_face.h"
#include "client/mainmenu/crates/crate_card_view.h"
#include "client/mainmenu/crates/crate_currency.h"
#include "client/mainmenu/crates/open_crate_reward.h"
#include "client/mainmenu/settings/settings_wnd.h"
#include "client/ui/button_click_handler.h"
#include "engine/time/clock.h"
#include "engine/ui/group_fader.h"
#include "engine/ui/text.h"
#include "tests/client/mainmenu/menu_test.h"
#include "tests/support/session_test.h"

namespace Kestrova::Client::OpenCrateTest {

using CardType = CardInfo::CardType;

// The player has the rookie, and neither the sniper nor the commandos.
struct OpenCrateTest : MenuTest {
    OpenCrateWindow* window = FindFirst<OpenCrateWindow>();
    OpenCrateReward* reward = window->reward;
    int closed = 0;

    OpenCrateTest() {
        profile->profileData->cards.Set(CardType::DeployRookie, New<CardProfile>(0, 3, false));
        profile->profileData->cards.Remove(CardType::DeploySniper);
        profile->profileData->cards.Remove(CardType::DeployCommandos);
        window->HideOpenCrateWindow.Add([this] { ++closed; });
    }

    static Ref<LootFromChestData> Loot(List<Ref<SlotsCardData>> cards, int ammo = 10) {
        auto loot = New<LootFromChestData>();
        loot->ammo = ammo;
        if (!cards.IsEmpty()) loot->SetCardByNation("USA", cards);
        return loot;
    }
    static Ref<SlotsCardData> Card(CardType type, int count = 2, CardType alternative = CardType::None,
                                   CardType change = CardType::None) {
        return New<SlotsCardData>(type, count, alternative, change);
    }
    // As the server's loot comes: the profile counts it first.
    void Open(ChestType type, List<Ref<SlotsCardData>> cards) {
        for (auto& card : cards) profile->AddCard(card);
        window->Show(type, Loot(cards));
    }
    // Without a crate, until the cards lie there
    void Lay(List<Ref<SlotsCardData>> cards) {
        Open(ChestType::None, cards);
        game.Pass(1.2f + cards.Count() * 0.07f);
    }

    bool IsShown(const SceneObject* object) { return object->IsActive(); }
    std::string Buttons() {
        std::string shown;
        if (IsShown(reward->collectAllButton->object)) shown += "all ";
        if (IsShown(reward->continueButton->object)) shown += "continue ";
        if (IsShown(reward->collectNextButton->object)) shown += "next ";
        return shown;
    }
    void Press(ButtonClickHandler* button, float seconds = 0.6f) {
        button->ButtonPressed();
        game.Pass(seconds);
    }
    std::vector<CrateCardView*> Cards() {
        auto cards = reward->object->GetAllBelow<CrateCardView>();
        std::ranges::sort(cards, {}, [](auto* card) { return card->object->rectangle->anchoredPosition.x; });
        return cards;
    }
    static std::string Progress(CrateCardView* card) { return card->openedCardMain->card->cardUpgradeText->text; }
    static std::string OtherProgress(CrateCardView* card) {
        return card->openedCardAlternative->card->cardUpgradeText->text.Text().substr(0, 2);
    }
};

TEST_F(OpenCrateTest, ACrateBurstsAndItsCardsComeOut) {
    Open(ChestType::Soldier, {Card(CardType::DeployRookie)});
    game.Pass(2.4f);
    EXPECT_TRUE(IsShown(window->vignette));
    EXPECT_FALSE(IsShown(reward->object));
    game.Pass(0.4f);
    EXPECT_TRUE(IsShown(reward->object));
    EXPECT_FALSE(IsShown(window->vignette));
    game.Pass(1.2f);
    EXPECT_EQ(Buttons(), "all next ");
    Press(reward->collectAllButton);
    EXPECT_EQ(Buttons(), "continue next ");
    Press(reward->continueButton);
    EXPECT_EQ(closed, 1);
    EXPECT_FALSE(window->isShowing);
}

TEST_F(OpenCrateTest, EachWaitsForTheOneBefore) {
    std::string order;
    for (int ammo : {1, 2, 3}) window->Show(ChestType::None, Loot({}, ammo));
    window->HideOpenCrateWindow.Add([&] { order += reward->ammo->countText->text; });
    window->HideOpenCrateWindow.Add([] { throw Exception("a screen's fault"); });
    for (int i = 0; i < 3; ++i) {
        game.Pass(1);
        EXPECT_EQ(Buttons(), "continue next ");
        Press(reward->continueButton);
    }
    EXPECT_EQ(order, "+1+2+3");
    EXPECT_EQ(closed, 3);
    window->Hide();
    EXPECT_EQ(closed, 3) << "nothing was open";
}

TEST_F(OpenCrateTest, ASecondPressDoesntCloseTheNextOneUnseen) {
    Lay({Card(CardType::DeployRookie)});
    Open(ChestType::None, {Card(CardType::DeploySniper, 2, CardType::DeployCommandos)});
    for (int i = 0; i < 2; ++i) {
        window->Close();  // "back"
        game.Pass(0.08f);
    }
    EXPECT_EQ(closed, 1);
    Clock::Skip(0.2f);  // a slow phone
    game.Pass(2);
    EXPECT_TRUE(reward->HasChoice());
    EXPECT_EQ(reward->Get<GroupFader>()->opacity, 1);
}

// Its choice is one that the tables lack.
TEST_F(OpenCrateTest, OneThatCantBeShownCanBeClosed) {
    auto isLacking = [](auto& card) { return card->key == CardType::DeployCommandos; };
    game.Get<CardDataListController>()->cardData.RemoveAll(isLacking);
    Lay({Card(CardType::DeployRookie, 2, CardType::DeployCommandos)});
    EXPECT_TRUE(Cards().empty());
    EXPECT_EQ(Buttons(), "continue next ");
}

TEST_F(OpenCrateTest, ItIsSeenOverAnyOtherWindow) {
    FindFirst<SettingsWnd>()->Show();
    Open(ChestType::Free, {Card(CardType::DeployRookie)});
    game.Pass(0.5f);
    EXPECT_TRUE(window->isShowing);
}

// The back button closes it in the middle. What was to come stays away from the next one.
TEST_F(OpenCrateTest, AnOpeningThatIsBrokenOffLeavesNothingBehind) {
    Open(ChestType::Soldier, {Card(CardType::DeployRookie), Card(CardType::DeploySniper)});
    game.Pass(2);
    window->Hide();
    window->Show(ChestType::None, Loot({}));
    game.Pass(3);
    EXPECT_TRUE(Cards().empty());
    EXPECT_EQ(Buttons(), "continue next ");
    window->Hide();
    game.Pass(3);
    EXPECT_FALSE(IsShown(reward->object));
}

TEST_F(OpenCrateTest, ANewCardComesForwardFirst) {
    Lay({Card(CardType::DeploySniper, 4), Card(CardType::DeployRookie, 2)});
    Cards()[0]->button->ButtonPressed();
    game.Pass(0.5f);
    EXPECT_TRUE(IsShown(reward->cardOpeningInfo));
    EXPECT_EQ(reward->cardCountText->text, "x4");
    game.Pass(1.2f);
    EXPECT_FALSE(IsShown(reward->dim->object));
    EXPECT_EQ(Buttons(), "all next ");

    Cards()[1]->button->ButtonPressed();
    game.Pass(0.1f);
    EXPECT_FALSE(IsShown(reward->dim->object)) << "he knows the rookie";
    game.Pass(0.6f);
    EXPECT_EQ(Buttons(), "continue next ");
}

// The cards go back to a pool and come out again: none may still move.
TEST_F(OpenCrateTest, ATapSendsALargeCardBackBeforeItGoesOn) {
    Lay({Card(CardType::DeploySniper)});
    Press(reward->collectNextButton, 0.1f);
    EXPECT_EQ(closed, 0);
    Press(reward->collectNextButton, 0.1f);
    EXPECT_EQ(closed, 0);
    Press(reward->collectNextButton);
    EXPECT_EQ(closed, 0) << "it is still on its way";
    Press(reward->collectNextButton);
    EXPECT_EQ(closed, 1);

    Lay({Card(CardType::DeploySniper)});
    Press(reward->collectNextButton, 0.1f);
    window->Hide();
    Lay({Card(CardType::DeployRookie)});
    game.Pass(2);
    EXPECT_EQ(Cards()[0]->object->LocalScale().x, 1);
    EXPECT_TRUE(IsShown(Cards()[0]->closedCard));
    EXPECT_EQ(Buttons(), "all next ");
}

TEST_F(OpenCrateTest, TheProgressCountsFromWhatHeHadBefore) {
    Lay({Card(CardType::DeployRookie, 2), Card(CardType::DeploySniper, 1)});
    int needed = profile->GetTotalCardsByRarityWithLimitSize(CardInfo::CardRarity::Common, 1);
    auto of = "/" + std::to_string(needed);
    EXPECT_EQ(Progress(Cards()[0]), "3" + of);
    Press(reward->collectAllButton, 1.5f);
    EXPECT_EQ(Progress(Cards()[0]), "5" + of);
    EXPECT_EQ(Progress(Cards()[1]).substr(0, 2), "1/");

    auto* card = Cards()[0];
    card->Init(Card(CardType::DeployCommandos, 10), false);  // whose copies come later
    card->ShowInfoMain();
    game.Pass(1);
    EXPECT_EQ(Progress(card).substr(0, 2), "0/");
}

// Several crates may hold the same card, which has room for two more copies. They all come before the first one opens.
TEST_F(OpenCrateTest, EachCardTellsHowMuchAmmoItsOwnCopiesBrought) {
    auto& player = *profile->profileData;
    int ammo = player.ammo, full = profile->GetTotalCards(CardType::DeployRookie) -
                                   profile->GetCardsInUpgrade(CardType::DeployRookie);
    player.cards[CardType::DeployRookie]->cardCount = full - 2;
    for (int copies : {1, 4, 3}) Open(ChestType::None, {Card(CardType::DeployRookie, copies)});
    int price = (player.ammo - ammo) / 6;
    EXPECT_GT(price, 0);
    for (int surplus : {0, 3, 3}) {
        game.Pass(1.3f);
        EXPECT_EQ(Cards()[0]->openedCardMain->countText->text, surplus ? Format("Ammo +{0}", surplus * price) : "x1");
        window->Hide();
    }
}

TEST_F(OpenCrateTest, OfTwoCardsHeTakesOne) {
    Lay({Card(CardType::DeploySniper, 2, CardType::DeployCommandos), Card(CardType::DeployRookie)});
    EXPECT_EQ(Buttons(), "next ") << "the choice can't be passed over";
    server.TakeRequests();
    auto* card = Cards()[0];
    card->button->ButtonPressed();
    game.Pass(1);
    EXPECT_TRUE(IsShown(reward->cardChooseInfo));
    game.Tap({20, 20});  // beside the cards
    EXPECT_FALSE(Cards().back()->isTurned) << "the other one waits until he has chosen";
    window->Close();  // "back"
    EXPECT_TRUE(window->isShowing);
    auto* choose = card->openedCardAlternative->chooseButton.Get();
    server.Lose({"profile.chooseCardInChest", "time.getServerTime"}, false);
    choose->ButtonPressed();
    EXPECT_EQ(Asked("chooseCardInChest"), 1);
    EXPECT_TRUE(profile->profileData->cards.Contains(CardType::DeploySniper)) << "the server has heard nothing";
    EXPECT_TRUE(IsShown(choose->object));
    server.Lose({}, false);
    choose->ButtonPressed();
    EXPECT_TRUE(game.Await([&] { return !IsShown(choose->object); }));
    game.Pass(0.6f);
    EXPECT_EQ(profile->profileData->GetCardCount(CardType::DeployCommandos), 2);
    EXPECT_FALSE(profile->profileData->cards.Contains(CardType::DeploySniper));
    EXPECT_EQ(Buttons(), "all next ");
}

// The same chest may hold the other card as well, which he has perhaps not seen yet.
TEST_F(OpenCrateTest, TheOtherCardsProgressBeginsWithoutWhatCameWithIt) {
    auto wanted = CardType::DeployRookie;
    profile->profileData->cards[wanted]->cardCount = 3;
    auto loot = List{Card(CardType::DeploySniper, 2, wanted), Card(wanted, 4, CardType::DeployCommandos)};
    profile->openedChestTempCardData = loot;
    Lay(loot);
    auto cards = Cards();
    EXPECT_EQ(OtherProgress(cards[0]), "3/");
    Press(cards[1]->button);
    Press(cards[1]->openedCardMain->chooseButton, 1);
    cards[0]->button->ButtonPressed();
    EXPECT_EQ(OtherProgress(cards[0]), "7/") << "he has seen them now";
}

TEST_F(OpenCrateTest, TheNextChoiceBeginsFromWhatHeHasByThen) {
    auto wanted = CardType::DeployRookie;
    Lay({Card(CardType::DeploySniper, 2, wanted), Card(CardType::DeployCommandos, 4, wanted)});
    auto cards = Cards();
    Press(cards[0]->button);
    Press(cards[0]->openedCardAlternative->chooseButton, 1);
    cards[1]->button->ButtonPressed();
    EXPECT_EQ(OtherProgress(cards[1]), "5/");
}

TEST_F(OpenCrateTest, ACardThatIsTurnedAfterAChoiceCountsWhatItBrought) {
    Lay({Card(CardType::DeploySniper, 2, CardType::DeployRookie), Card(CardType::DeployRookie, 1)});
    auto cards = Cards();
    Press(cards[0]->button);
    Press(cards[0]->openedCardAlternative->chooseButton, 1);
    Press(cards[1]->button, 1);
    EXPECT_EQ(Progress(cards[1]).substr(0, 2), "6/");
}

TEST_F(OpenCrateTest, ACardCanBeChangedOnce) {
    Lay({Card(CardType::DeploySniper, 2, CardType::None, CardType::DeployCommandos)});
    game.Pass(0.6f);
    EXPECT_EQ(Buttons(), "continue next ") << "it turned by itself";
    server.TakeRequests();
    auto* card = Cards()[0];
    card->changeButton->ButtonPressed();
    EXPECT_TRUE(game.Await([&] { return card->CardType() == CardType::DeployCommandos; }));
    card->changeButton->ButtonPressed();
    EXPECT_EQ(Asked("changeCardInChest"), 1);
    EXPECT_FALSE(IsShown(card->changeButton->object));
}

TEST_F(OpenCrateTest, ACardThatComesInsteadMayBringAmmoToo) {
    auto& player = *profile->profileData;
    player.cards.Set(CardType::DeployCommandos,
                     New<CardProfile>(0, profile->GetTotalCards(CardType::DeployCommandos) - 1, false));
    Lay({Card(CardType::DeploySniper, 3, CardType::None, CardType::DeployCommandos)});
    game.Pass(0.6f);
    int ammo = player.ammo;
    auto* card = Cards()[0];
    card->changeButton->ButtonPressed();
    EXPECT_TRUE(game.Await([&] { return card->CardType() == CardType::DeployCommandos; }));
    EXPECT_GT(player.ammo, ammo);
    EXPECT_EQ(card->openedCardMain->countText->text, Format("Ammo +{0}", player.ammo - ammo));
}

TEST_F(OpenCrateTest, AChangeWhoseAnswerWasLostIsInTheNewProfile) {
    Lay({Card(CardType::DeploySniper, 2, CardType::None, CardType::DeployCommandos)});
    game.Pass(0.6f);
    auto* card = Cards()[0];
    server.Lose({"profile.changeCardInChest", "time.getServerTime"}, true);
    card->changeButton->ButtonPressed();
    EXPECT_EQ(Asked("changeCardInChest"), 1);
    profile->ChangeCardInChest(CardType::DeploySniper, CardType::DeployCommandos, 2);  // as a new login tells
    server.Lose({}, false);
    card->changeButton->ButtonPressed();
    EXPECT_TRUE(game.Await([&] { return card->CardType() == CardType::DeployCommandos; }));
    EXPECT_EQ(profile->profileData->GetCardCount(CardType::DeployCommandos), 2);
}

// It is his from the moment at which the server gave it.
TEST_F(SessionTest, AGameThatEndsWhileAChestOpensLosesNothing) {
    auto state = [this] {
        auto& player = *game.Get<ProfileController>()->profileData;
        return ToJson(player.cards) + Format(" {0} {1}", player.ammo, player.dogTags);
    };
    PlayAs("veteran");
    auto before = state();
    FindFirst<MenuChestController>()->slots[0]->Press();
    Until([] { return FindFirst<OpenCrateWindow>()->isShowing; });
    Pass(3.5f);
    auto opened = state();
    EXPECT_NE(opened, before);
    PlayAs("veteran");
    EXPECT_EQ(state(), opened);
    EXPECT_EQ(game.Get<ProfileController>()->profileData->slots[0]->chestType, ChestType::None);
    EXPECT_FALSE(FindFirst<OpenCrateWindow>()->isShowing);
}

}
