#include "client/common/params/parameter_lists.h"
#include "client/common/profile/profile_data.h"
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

TEST_F(MadeCardsTest, ACardIsCraftedFromShards) {
    auto& window = *FindFirst<CardCraftingWindow>();
    int needed = game.Get<CardCraftingParamsList>()->cardCraftingParams->cardCraftingData->requiredShardsCount;
    window.Show();
    window.OnBtnCraft();
    EXPECT_EQ(Asked("getCardCrafting"), 0) << "he has no shards";

    data.cardCraftingProfile->shardsCount = needed;
    server.Answer("profile.getCardCraftingCardsForChoose",
                  R"([["profile", "SetCardCraftingCardsForChoose", {"cardsForChoose": ["None", "DeployZeppelin", "DeployTeslaTank"]}]])");
    server.Answer("profile.chooseCardCraftingCardType", R"([["profile", "ChooseCardCraftingTypeUnsuccess"]])");
    window.OnBtnCraft();
    EXPECT_TRUE(game.Await([&] { return window.pnlChooseState->IsActiveSelf(); }));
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
    EXPECT_TRUE(game.Await([&] { return window.pnlChooseState->IsActiveSelf(); }));
    window.OnBtnChoose();
    EXPECT_EQ(Asked("chooseCardCrafting"), 1) << "the last choice doesn't hold for new cards";

    data.cardCraftingProfile->offerCardType = CardType::DeployTeslaTank;
    window.ShowOffer();
    Call(R"(["profile", "BuyOfferCommonSuccessfully", {"offerType": "LegendCraftPack", "ammo": 5, "loot": []}])");
    EXPECT_FALSE(window.isShowing) << "the pack is his already";
}

}
