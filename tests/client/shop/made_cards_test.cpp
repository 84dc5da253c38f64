#include "client/common/params/parameter_lists.h"
#include "client/common/profile/profile_data.h"
#include "client/deck/cards/card_btn.h"
#include "client/deck/cards/card_container_size_reference.h"
#include "client/deck/cards/deck_card_reference.h"
#include "client/shop/card_crafting_window.h"
#include "client/shop/powercards_exchange_window.h"
#include "common/lists/powercards_exchange_params.h"
#include "engine/ui/button.h"
#include "tests/client/mainmenu/menu_test.h"

namespace Kestrova::Client {

using CardType = CardInfo::CardType;

struct MadeCardsTest : MenuTest {
    ProfileData& data = *profile->profileData;
};

TEST_F(MadeCardsTest, CopiesAndDogTagsBuyPowerCards) {
    auto& window = *FindFirst<PowercardsExchangeWindow>();
    auto& price = *game.Get<PowercardsExchangeParams>()->exchangeDataList[CardInfo::CardRarity::Common];
    data.cards[CardType::DeployRookie]->cardCount = price.cardCurrency * 2;
    data.dogTags = 1000;
    window.Show();
    EXPECT_FALSE(window.btnExchange->interactable) << "no card is chosen";
    window.SelectCardType(CardType::DeployRookie);
    window.SubFromExchange();
    EXPECT_EQ(window.txtControlCount->text, "1");
    for (auto [count, isEnough] : {std::pair{2, true}, {3, false}}) {
        window.AddToExchange();
        EXPECT_EQ(window.txtCardsToExchangeCount->text, std::to_string(count * price.cardCurrency));
        EXPECT_EQ(window.btnExchange->interactable, isEnough) << count;
    }
    window.Reset();
    EXPECT_EQ(window.txtCardsToExchangeCount->text, "0");
}

TEST_F(MadeCardsTest, ACardToGiveIsChosenByATapAndTakenByItsButton) {
    auto& window = *FindFirst<PowercardsExchangeWindow>();
    window.Show();
    auto& card = *window.cardContainerRef->cardsInStoreSize->object->GetBelow<Card>();
    auto& use = *window.deckCardRef->cardBtnReference->useBtn;
    for (bool isChosen : {true, false, true}) {
        card.OnClick();
        EXPECT_EQ(use.object->IsActive(), isChosen) << "a second tap only lets go of it";
        EXPECT_FALSE(window.cardToExchangeVisualizer->object->IsActive());
    }
    use.OnClick();
    EXPECT_FALSE(use.object->IsActive());
    for (auto& tab : window.powercardTypes)
        if (tab->chosen->IsActive()) tab->Get<Button>()->Click();
    EXPECT_TRUE(window.cardToExchangeVisualizer->object->IsActive());
    EXPECT_EQ(window.cardToExchangeVisualizer->typeCard->text, NameOf(card.cardInfo->key));
    CallByName(window, "Reset");
    EXPECT_FALSE(window.cardToExchangeVisualizer->object->IsActive());
}

TEST_F(MadeCardsTest, OfFiveCardsToCraftTwoLieAboveThree) {
    auto& window = *FindFirst<CardCraftingWindow>();
    data.cardCraftingProfile->shardsCount = 1000;
    server.Answer("profile.getCardCraftingCardsForChoose", R"([["profile", "SetCardCraftingCardsForChoose", {"cardsForChoose":
        ["DeployZeppelin", "DeployTeslaTank", "DeployRookie", "DeploySniper", "DeployCommandos"]}]])");
    window.Show();
    window.OnBtnCraft();
    ASSERT_TRUE(game.Await([&] { return !window.cardViews[5]->object->IsActiveSelf(); }));
    std::string places;
    for (auto& view : window.cardViews)
        if (auto at = view->object->rectangle->anchoredPosition; view->object->IsActiveSelf())
            places += Format("{0},{1} ", std::lround(at.x), std::lround(at.y));
    EXPECT_EQ(places, "-148,48 148,48 -296,-352 0,-384 296,-352 ");
}

TEST_F(MadeCardsTest, ACardIsCraftedFromShards) {
    auto& window = *FindFirst<CardCraftingWindow>();
    int needed = game.Get<CardCraftingParamsList>()->cardCraftingParams->cardCraftingData->requiredShardsCount;
    data.cardCraftingProfile->shardsCount = needed - 1;
    window.Show();
    EXPECT_NEAR(window.cardPieces[9]->fill, 0.9f, 0.001f) << "the last piece is missing";
    window.OnBtnCraft();
    EXPECT_EQ(Asked("getCardCrafting"), 0) << "he has too few shards";

    data.cardCraftingProfile->shardsCount = needed;
    server.Answer("profile.getCardCraftingCardsForChoose",
                  R"([["profile", "SetCardCraftingCardsForChoose", {"cardsForChoose": ["None", "DeployZeppelin", "DeployTeslaTank"]}]])");
    server.Answer("profile.chooseCardCraftingCardType", R"([["profile", "ChooseCardCraftingTypeUnsuccess"]])");
    window.OnBtnCraft();
    EXPECT_TRUE(game.Await([&] { return window.pnlChooseState->isInteractable; }));
    window.Hide();
    window.Show();
    game.Frames(2);
    EXPECT_FALSE(window.cardVisualizer->object->IsActiveSelf()) << "it would lie below the choice";
    window.OnBtnChoose();
    EXPECT_EQ(Asked("chooseCardCrafting"), 0) << "he has chosen none";
    CallByName(*window.cardViews[1], "Choose");
    window.OnBtnChoose();
    EXPECT_TRUE(game.Await([this] { return Message() == "craft_fail"; }));

    window.OnBtnCraft();
    EXPECT_TRUE(game.Await([&] { return window.pnlChooseState->isInteractable; }));
    window.OnBtnChoose();
    EXPECT_EQ(Asked("chooseCardCrafting"), 1) << "the last choice doesn't hold for new cards";

    data.cardCraftingProfile->offerCardType = CardType::DeployTeslaTank;
    window.ShowOffer();
    Call(R"(["profile", "BuyOfferCommonSuccessfully", {"offerType": "LegendCraftPack", "ammo": 5, "loot": []}])");
    EXPECT_FALSE(window.isShowing) << "the pack is his already";
}

}
