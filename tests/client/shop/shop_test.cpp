#include "base/values/calendar.h"
#include "client/common/cards/card_data_list_controller.h"
#include "client/common/global_scene_object.h"
#include "client/common/params/parameter_lists.h"
#include "client/common/profile/profile_data.h"
#include "client/mainmenu/chests/buy_crate_window.h"
#include "client/mainmenu/crates/open_crate_window.h"
#include "client/mainmenu/settings/settings_wnd.h"
#include "client/rpc/cheater/arguments.h"
#include "client/rpc/profile/chests.h"
#include "client/rpc/profile/profile.h"
#include "client/shop/cards/panel_shop_cards.h"
#include "client/shop/panel_shop_emoji.h"
#include "client/shop/panel_shop_special.h"
#include "client/shop/powercards_exchange_window.h"
#include "client/shop/shop_controller.h"
#include "client/shop/windows/buy_ammos_window.h"
#include "client/shop/windows/buy_cards_window.h"
#include "client/shop/windows/rent_cards_window.h"
#include "client/ui/button_click_handler.h"
#include "client/ui/menu_timers.h"
#include "common/data/offer.h"
#include "common/data/rented_card.h"
#include "common/lists/powercards_exchange_params.h"
#include "common/lists/shop_list.h"
#include "framework/rpc/time.h"
#include "tests/client/mainmenu/menu_test.h"

namespace Kestrova::Client {

using CardType = CardInfo::CardType;

struct ShopTest : MenuTest {
    ShopController* shop = FindFirst<ShopController>();
    PanelShopCards* cards = FindFirst<PanelShopCards>();
    ProfileData& data = *profile->profileData;

    void RentForAVideo() {
        cards->TryRentBuy();
        game.Pass(5.1f);
        game.Tap(*FindByPath("Advertisement/Close"));
    }
    static void Press(SceneObject& lot) { lot.Get<ShopLotCommonVizualizer>()->LotDataOnClick(); }
    static void Press(const char* lot) { Press(*FindByName(lot)); }
    template <class Window> static void Confirm(const char* operation) { CallByName(*FindFirst<Window>(), operation); }
    static std::string TextOf(const char* lot, const char* label) {
        return FindByName(lot)->GetBelow<ShopLotCommonVizualizer>()->object->Find(label)->Get<Text>()->text.Text();
    }
};

TEST_F(ShopTest, ACardIsSoldWithAllItsCopies) {
    int ammo = data.ammo, owned = data.GetCardCount(CardType::DeploySniper);
    auto lot = data.shopCards->cardList[4];
    int price = lot->price, copies = lot->cardsLeft;
    auto progress = FindByName("Card5")->GetBelow<CardVisualizer>()->cardUpgradeText->text;
    EXPECT_TRUE(progress.StartsWith(std::to_string(owned) + "/")) << progress;
    Press("Card5");
    Confirm<BuyCardsWindow>("Buy");
    EXPECT_TRUE(game.Await([&] { return data.GetCardCount(CardType::DeploySniper) == owned + copies; }));
    EXPECT_EQ(data.ammo, ammo - price);
    EXPECT_TRUE(game.Await([] { return FindByName("Card5")->Find("SoldOutText")->IsActive(); }));
    EXPECT_FALSE(FindFirst<BuyCardsWindow>()->isShowing);
}

// They come just before the server hears of his purchase.
TEST_F(ShopTest, WhoPaysAsNewCardsComeHasWhatLiesInThatPlaceByThen) {
    auto old = *data.shopCards->cardList[4];
    Ref<PlayerShopCardsElement> sold;
    game.Get<Profile>()->OnUpdateShopCards.Add([&](auto cards) { if (!sold) sold = cards->cardList[4]; });
    std::map<CardType, int> before;
    for (auto& [type, card] : data.cards) before[type] = card->cardCount;
    game.Get<ClientRpcController>()->Send("profile", "swapShopCards");
    cards->TryBuyCard(4, {old.cardType, old.cardsLeft, old.price});
    EXPECT_TRUE(game.Await([&] { return sold && data.GetCardCount(sold->cardType) > before[sold->cardType]; }));
    EXPECT_NE(sold->cardType, old.cardType);
    EXPECT_EQ(data.GetCardCount(old.cardType), before[old.cardType]);
}

TEST_F(ShopTest, NewCardsAreAskedForWhenTheTimeHasCome) {
    for (bool isPackThere : {false, true}) {  // in place of the cards
        data.shopCards->timeToUpdate = (game.Get<Time>()->ServerNow().UnixSeconds() + 2) * 1000;
        auto today = String(Calendar::Weekday(game.Get<Time>()->ServerNow()));
        for (auto& offer : data.playerOffers->weeklyOffers) offer->dayOfWeek = isPackThere ? today : "";
        Enter();
        EXPECT_EQ(FindFirst<PanelShopCards>()->pnlFridayPack->IsActiveSelf(), isPackThere);
        Asked("");
        game.time.now = game.time.now + TimeSpan::FromSeconds(3);
        game.Pass(3);
        EXPECT_EQ(Asked("updateShopCards"), 1) << isPackThere;
    }
}

TEST_F(ShopTest, CardsThatWereSwappedStayForAWhile) {
    auto old = data.shopCards;
    EXPECT_TRUE(cards->btnSwap->interactable);
    GlobalSceneObject::isSwapOnAds = false;
    cards->btnSwap->Click();
    EXPECT_TRUE(game.Await([&] { return data.shopCards != old; }));
    EXPECT_FALSE(cards->btnSwap->interactable);
}

TEST_F(ShopTest, WhoCantPayIsToldAndNothingIsAsked) {
    data.ammo = data.dogTags = 0;
    server.TakeRequests();
    shop->UpdateAllShopData();
    Press("Card5");
    Confirm<BuyCardsWindow>("Buy");
    EXPECT_EQ(Message(), "not_enougth_money");
    shop->TryBuyAmmo(0, {.titleId = "ammos_lot_1", .itemCount = 1000});
    Confirm<BuyAmmosWindow>("Buy");
    EXPECT_EQ(Message(), "dogtags");
    EXPECT_EQ(Asked("shopBuy"), 0);
}

TEST_F(ShopTest, TheFirstAmmoIsFollowedByALargerPack) {
    auto& packs = game.Get<ShopList>()->shopListData->ammoPacks;
    int ammo = data.ammo;
    Press("Ammo1");
    Confirm<BuyAmmosWindow>("Buy");
    EXPECT_TRUE(game.Await([&] { return data.ammo == ammo + packs[0]->amount; }));
    EXPECT_EQ(TextOf("Ammo1", "ItemObject/ItemCountText"), std::to_string(packs[3]->amount));

    game.Get<ClientRpcController>()->Send("cheater", "cheaterChangeResDogtags",
                                          New<CheaterResDogtagsArgs>(packs[3]->price, "set"));
    EXPECT_TRUE(game.Await([&] { return data.dogTags == packs[3]->price; }));  // just enough
    Press("Ammo1");
    Confirm<BuyAmmosWindow>("Buy");
    EXPECT_TRUE(game.Await([&] { return data.ammo == ammo + packs[0]->amount + packs[3]->amount; }));
}

TEST_F(ShopTest, AChestIsLookedIntoBoughtAndOpened) {
    Press("Chest1");
    EXPECT_TRUE(game.Await([] { return FindFirst<BuyCrateWindow>()->isShowing; }));
    game.Frames(30);
    game.Tap(*FindFirst<BuyCrateWindow>()->bottomBtn->object);
    EXPECT_TRUE(game.Await([] { return FindFirst<OpenCrateWindow>()->isShowing; }));
}

// By a battle that he has left
TEST_F(ShopTest, WhoComesIntoAnotherArenaIsToldWhatAChestCostsThere) {
    auto& window = *FindFirst<BuyCrateWindow>();
    Press("Chest1");
    ASSERT_TRUE(game.Await([&] { return window.isShowing; }));
    game.Frames(30);
    auto price = window.bottomBtnText->text;
    Call(R"(["profile", "SetRank", {"rank": 3, "arenaKey": "arena_3", "arenaKeyMax": "arena_3"}])");
    game.Tap(*window.bottomBtn->object);
    EXPECT_EQ(Asked("shopBuyChest"), 0);
    EXPECT_TRUE(game.Await([&] { return window.isShowing; }));
    EXPECT_NE(window.bottomBtnText->text, price);
    game.Frames(30);
    game.Tap(*window.bottomBtn->object);
    EXPECT_EQ(Asked("shopBuyChest"), 1);
}

TEST_F(ShopTest, ACardIsRentedAndItsCopiesCanBeBought) {
    data.ammo = 100000;
    RentForAVideo();
    EXPECT_TRUE(game.Await([&] { return profile->RentedCardType() == CardType::DeployRocketVehicle; }));
    int copies = data.rentedCard->cardElement->cardsLeft;
    EXPECT_GT(copies, 0);
    Press(*cards->shopRentLotVizualizer->object);
    Confirm<BuyCardsWindow>("Buy");
    EXPECT_TRUE(game.Await([&] { return data.rentedCard->cardElement->cardsLeft == 0; }));
    EXPECT_EQ(data.GetCardCount(CardType::DeployRocketVehicle), copies);
    EXPECT_EQ(profile->RentedCardOutsideDeck(), CardType::None) << "it is his own now, which he can upgrade";

    bool isAnswered = false;
    profile->OnUpdateShopRentCards.Add([&] { isAnswered = true; });
    data.dogTags = 1000;
    GlobalSceneObject::isRentCardOnAds = false;
    cards->TryRentBuy();
    EXPECT_TRUE(game.Await([&] { return isAnswered; })) << "he can't rent what he has";
}

TEST_F(ShopTest, CheapCopiesAreToBeHadForAVideoButNotThoseOfARentedCard) {
    auto isForAVideo = [](const char* lot) {
        bool hasPrice = FindByName(lot)->Find("CenterPrice")->IsActive();
        EXPECT_NE(FindByName(lot)->Find("AdsImage")->IsActive(), hasPrice) << lot;
        return !hasPrice;
    };
    data.shopRentCards->cardType = CardType::DeploySniper;
    GlobalSceneObject::isRentCardOnAds = false;
    shop->UpdateAllShopData();
    EXPECT_FALSE(isForAVideo("Rented")) << "it is lent for dog tags";

    data.shopCards->cardList[0] = data.rentedCard->cardElement = New<PlayerShopCardsElement>(CardType::DeploySniper, 1, 20);
    shop->UpdateAllShopData();
    for (auto [lot, isCheap] : {std::pair{"Card1", true}, {"Rented", false}}) {
        EXPECT_EQ(isForAVideo(lot), isCheap) << lot;
        Press(lot);
        EXPECT_EQ(FindFirst<BuyCardsWindow>()->panelAds->IsActive(), isCheap) << lot;
        FindFirst<BuyCardsWindow>()->Hide();
    }
}

TEST_F(ShopTest, WhetherHeKeepsARentedCardIsAskedOnceNoOtherWindowIsOpen) {
    RentForAVideo();
    EXPECT_TRUE(game.Await([&] { return profile->RentedCardType() != CardType::None; }));
    game.Frames(20);
    data.shopCards->cardList[0] = New<PlayerShopCardsElement>(profile->RentedCardType(), 10, 4000);  // has its own price
    auto& question = *FindFirst<BuyCardsWindow>();
    auto& other = *FindFirst<SettingsWnd>();
    other.Show();
    profile->SetRentedCardOfferToBuy(true);
    EXPECT_FALSE(question.isShowing);
    other.Hide();
    EXPECT_TRUE(question.isShowing);
    EXPECT_EQ(question.currentCardType, profile->RentedCardType());
    EXPECT_EQ(question.priceSeveralText->text, "400");
}

TEST_F(ShopTest, WhatIsNotOnSaleAnyMoreCantBeBought) {
    auto& window = *FindFirst<BuyCardsWindow>();
    auto& lot = *data.shopCards->cardList[4];
    for (auto change : {+[](PlayerShopCardsElement& lot) { lot.cardType = CardType::DeployMiner; },
                        +[](PlayerShopCardsElement& lot) { lot.cardsLeft = 0; }}) {
        Press("Card5");
        EXPECT_TRUE(window.isShowing);
        change(lot);
        shop->UpdateAllShopData();  // after a new login
        EXPECT_FALSE(window.isShowing);
    }
}

TEST_F(ShopTest, ACardOfALaterVersionIsSoldOutAndSoIsOneWithoutAPrice) {
    data.shopCards->cardList[0]->cardType = CardType::None;
    data.shopCards->cardList[2] = New<PlayerShopCardsElement>(CardType::DeploySniper, 5, 0);
    auto rarity = game.Get<CardDataListController>()->GetCardByType(CardType::DeploySniper)->cardRarity;
    game.Get<ShopList>()->shopListData->cardsPrices.Remove(NameOf(rarity));
    shop->UpdateAllShopData();
    for (auto [name, isSoldOut] : {std::pair{"Card1", true}, {"Card2", false}, {"Card3", true}})
        EXPECT_EQ(FindByName(name)->Find("SoldOutText")->IsActive(), isSoldOut) << name;
}

TEST_F(ShopTest, OnlyWhatTheServerSellsIsThere) {
    auto& prices = *game.Get<ShopList>()->shopListData;
    while (prices.ammoPacks.Count() > 1) prices.ammoPacks.RemoveAt(1);
    for (auto& arena : prices.chestShopData) arena->chestPriceElements[0]->chestType = ChestType::None;  // a later version's
    game.Get<ClientRpcController>()->Send("cheater", "cheaterChangeResDogtags", New<CheaterResDogtagsArgs>(99999, "set"));
    EXPECT_TRUE(game.Await([&] { return data.dogTags == 99999; }));
    shop->UpdateAllShopData();
    for (auto [name, isSold] : {std::pair{"Ammo1", true}, {"Ammo2", false}, {"Chest2", true}, {"Chest3", false}})
        EXPECT_EQ(bool(FindByName(name)), isSold) << name;
    auto bought = ChestType::None;
    game.Get<Profile>()->OnGetChestLootShop.Add([&](auto chest) { bought = chest->chestType; });
    Press("Chest1");
    EXPECT_TRUE(game.Await([] { return FindFirst<BuyCrateWindow>()->isShowing; }));
    game.Frames(30);
    game.Tap(*FindFirst<BuyCrateWindow>()->bottomBtn->object);
    EXPECT_TRUE(game.Await([&] { return bought == prices.chestShopData[0]->chestPriceElements[1]->chestType; }));

    prices.chestShopData = {};
    prices.ammoPacks = {};
    prices.emojiPacks = nullptr;
    shop->UpdateAllShopData();
    FindFirst<PanelShopEmoji>()->Init();
    for (auto* block : {"ChestsHeading", "AmmoHeading", "EmojiHeading"}) EXPECT_FALSE(FindByName(block)) << block;
}

TEST_F(ShopTest, TheExchangeKeepsWhatHeHasChosen) {
    auto& window = *FindFirst<PowercardsExchangeWindow>();
    data.cards[CardType::DeploySniper]->cardCount = 1000;
    window.Show();
    window.SelectRarity(game.Get<CardDataListController>()->GetCardByType(CardType::DeploySniper)->cardRarity);
    window.SelectCardType(CardType::DeploySniper);
    window.AddToExchange();
    window.Hide();
    window.Show();
    EXPECT_EQ(window.txtCardsToGetCount->text, "2");
    window.Hide();
    data.cards.Remove(CardType::DeploySniper);
    window.Show();
    EXPECT_EQ(window.txtCardsToGetCount->text, "0") << "he has it no more";
}

TEST_F(ShopTest, ARarityWithoutAPriceIsNotExchanged) {
    auto& window = *FindFirst<PowercardsExchangeWindow>();
    data.cards[CardType::DeployRookie]->cardCount = 1000;
    game.Get<PowercardsExchangeParams>()->exchangeDataList.Remove(CardInfo::CardRarity::Common);
    window.Show();
    window.SelectCardType(CardType::DeployRookie);
    EXPECT_FALSE(window.btnExchange->interactable);
}

TEST_F(ShopTest, AFreePackWhoseAnswerWasLostIsTakenIfTheNewProfileHoldsIt) {
    auto today = String(Calendar::Weekday(game.Get<Time>()->ServerNow()));
    for (auto& offer : data.playerOffers->weeklyOffers) offer->dayOfWeek = today;
    server.Answer("profile.getPowerPackFree", "[]");
    cards->Init();
    auto comesWithNewProfile = [&](int powerCards) {
        data.powerCards.Set(CardInfo::CardRarity::Epic, data.GetPowerCards(CardInfo::CardRarity::Epic) + powerCards);
        cards->SetEnabled(false);
        cards->SetEnabled(true);
    };
    cards->GetPowerCards();
    comesWithNewProfile(0);
    comesWithNewProfile(1);
    EXPECT_TRUE(cards->pnlFridayPack->IsActiveSelf()) << "that one was won elsewhere";
    cards->GetPowerCards();
    comesWithNewProfile(1);
    EXPECT_FALSE(cards->pnlFridayPack->IsActiveSelf());
    EXPECT_TRUE(cards->pnlCards->IsActiveSelf());
}

TEST_F(ShopTest, WhatIsThereOnOneDayOfTheWeekComesAndGoesAtMidnight) {
    auto tomorrow = std::string(Calendar::Weekday(game.time.now + Calendar::Day));
    for (auto& offer : data.playerOffers->weeklyOffers) offer->dayOfWeek = tomorrow;
    game.Get<ShopList>()->shopListData->emojiPacks->dayOfWeek = tomorrow;
    Asked("");
    for (bool isThere : {true, false}) {
        game.time.now = game.time.now + Calendar::Day;
        EXPECT_TRUE(game.Await([&] { return cards->pnlFridayPack->IsActiveSelf() == isThere; }));
        EXPECT_EQ(cards->pnlCards->IsActiveSelf(), !isThere);
        EXPECT_EQ(FindFirst<PanelShopEmoji>()->panelObj->IsActiveSelf(), isThere);
        EXPECT_EQ(FindFirst<PanelShopSpecial>()->pnlFridayOffer->IsActiveSelf(), isThere);
    }
    EXPECT_EQ(Asked("restoreMainMenu"), 0);
}

TEST_F(ShopTest, WhoeverCouldRentNothingIsOfferedACardWhenTheTimeHasCome) {
    data.shopRentCards = New<PlayerShopRentCards>(CardType::None, 0, false);
    Asked("");
    Enter();
    EXPECT_EQ(Asked("rentTimerEnd"), 1);
}

TEST_F(ShopTest, TheEndOfARentedCardIsToldAlsoIfNoOtherIsOffered) {
    auto now = game.Get<Time>()->ServerNow().UnixSeconds();
    data.shopRentCards = New<PlayerShopRentCards>(CardType::None, (now + 3600) * 1000, false);
    data.rentedCard->cardElement = New<PlayerShopCardsElement>(CardType::DeploySniper, 1, 100);
    data.rentedCard->rentalEndTime = (now + 3) * 1000;
    server.Answer("profile.rentTimerEnd", "[]");
    Enter();
    EXPECT_EQ(Asked("rentTimerEnd"), 0);
    game.time.now = game.time.now + TimeSpan::FromSeconds(4);
    game.Pass(4);
    EXPECT_EQ(Asked("rentTimerEnd"), 1);
}

TEST_F(ShopTest, WhoBreaksOffTheVideoFindsTheRentedCardsTimeGoingOn) {
    cards->OnUpdateShopRentCards();
    double& left = cards->shopRentTimer->secondsLeft;
    cards->TryRentCard();
    double before = left;
    game.time.now = game.time.now + TimeSpan::FromSeconds(2);
    game.Pass(2);
    EXPECT_EQ(left, before);
    game.Tap(*FindByPath("Advertisement/Close"));
    game.Frames(20);
    EXPECT_LT(left, before);
    EXPECT_EQ(data.rentedCard->cardElement->cardType, CardType::None);
}

TEST_F(ShopTest, ACardAtItsLastLevelHasAFullBar) {
    while (!profile->IsMaxLevel(CardType::DeploySniper)) ++data.cards[CardType::DeploySniper]->cardLevel;
    shop->UpdateAllShopData();
    Press("Card5");
    auto& window = *FindFirst<BuyCardsWindow>();
    EXPECT_TRUE(window.cardFillGreen->object->IsActiveSelf());
    EXPECT_FALSE(window.cardFillBlue->object->IsActiveSelf());
}

TEST_F(ShopTest, EmojiAreSoldOnTheirDayOfTheWeekOnly) {
    auto* emoji = FindFirst<PanelShopEmoji>();
    auto& day = game.Get<ShopList>()->shopListData->emojiPacks->dayOfWeek;
    for (auto [name, daysSince, isThere] : {std::tuple{"tomorrow", 9, false}, {"today", 9, true}, {"today", 5, false}}) {
        auto now = game.Get<Time>()->ServerNow();
        day = std::string(Calendar::Weekday(name == std::string("today") ? now : now + Calendar::Day));
        data.emojiPacks->lastBuy = (now.UnixSeconds() - daysSince * 86400) * 1000;
        emoji->Init();
        EXPECT_EQ(emoji->panelObj->IsActiveSelf(), isThere) << name << " " << daysSince;
        emoji->cooldownTimer->OnTimerEnd();
        EXPECT_FALSE(emoji->panelObj->IsActiveSelf()) << "the day is over";
    }
    game.Get<EmojiPacksListController>()->emojiPacksData->emojiPacksData.Add("navy", New<EmojiPacksData>());
    EXPECT_FALSE(emoji->GetAllowPackList(false).Contains("navy")) << "only a later version can show them";
}

TEST_F(ShopTest, APackOfEmojiThatComesFromElsewhereIsNotSoldAnyMore) {
    auto* emoji = FindFirst<PanelShopEmoji>();
    auto offer = [&] {
        data.emojiPacks->lastBuy = 0;
        game.Get<ShopList>()->shopListData->emojiPacks->dayOfWeek =
            std::string(Calendar::Weekday(game.Get<Time>()->ServerNow()));
        emoji->Init();
        EXPECT_TRUE(emoji->panelObj->IsActiveSelf());
        return std::string(profile->GetLastShopEmojiPack());
    };
    Call(R"(["profile", "UpdateEmojiPack", {"idPack": ")" + offer() + R"(", "idSmileList": []}])");
    EXPECT_FALSE(emoji->panelObj->IsActiveSelf());
    auto pack = offer();
    Call(R"(["profile", "AddForceRewardsAfterEndSeason", {"idPack": ")" + pack + R"(", "idSmileList": []}])");
    EXPECT_NE(profile->GetLastShopEmojiPack(), pack);
}

}
