#include "client/arena/controllers/arena_loader.h"
#include "client/common/offers/offer_lists.h"
#include "client/common/params/parameter_lists.h"
#include "client/common/profile/player_data.h"
#include "client/common/profile/profile_data.h"
#include "client/deck/cards/card_visualizer.h"
#include "client/mainmenu/crates/open_crate_window.h"
#include "client/offers/menu_offers.h"
#include "client/offers/offer_common_window.h"
#include "client/offers/offer_sale_controller.h"
#include "client/offers/offer_sale_info_window.h"
#include "client/offers/offer_sale_window.h"
#include "client/offers/offer_special_window.h"
#include "client/offers/offer_starter_window.h"
#include "client/offers/try_german_deck_window.h"
#include "client/rpc/profile/offers.h"
#include "client/rpc/profile/profile.h"
#include "client/shop/panel_shop_special.h"
#include "client/tutorial/tutorial_panel.h"
#include "common/data/common_offers.h"
#include "common/data/sale_offers.h"
#include "common/data/starter_offer.h"
#include "common/data/try_german_deck.h"
#include "common/strings.h"
#include "engine/draw/picture.h"
#include "engine/ui/button.h"
#include "engine/ui/image.h"
#include "framework/rpc/time.h"
#include "tests/client/mainmenu/menu_test.h"

namespace Kestrova::Client {

using Sale = OfferSaleInfo::OfferType;
using State = OfferSaleInfo::OfferSaleState;

struct OffersTest : MenuTest {
    OfferSaleController* sales = FindFirst<OfferSaleController>();
    OfferSaleWindow* window = FindFirst<OfferSaleWindow>();
    ProfileData& data = *profile->profileData;

    OffersTest() {
        for (auto& [name, offer] : data.offerSaleProfile->allStates) offer->currentState = State::DontShow;
        data.offerStarterProfile->offerStarterState = OfferStarterInfo::OfferStarterState::DontShow;
        server.Answer("profile.getPromo",
                      R"([["profile", "GetPromoSuccessfull", {"promoId": "offer_arena_2_1", "reward": {"ammo": 5}}]])");
    }
    void Run(Sale type, int secondsLeft) {
        int64_t end = (game.Get<Time>()->ServerNow().UnixSeconds() + secondsLeft) * 1000;
        data.offerSaleProfile->SetState(NameOf(type), State::ShowSmall);
        data.offerSaleProfile->allStates[NameOf(type)]->endOfferTime = end;
    }
    std::string Icons() {
        sales->UpdateBtnOfferStates();
        std::string shown;
        for (auto& icon : sales->icons)
            if (icon->object->IsActiveSelf()) shown += NameOf(icon->offerType) + " ";
        return shown;
    }
};

TEST_F(OffersTest, PacksFollowWhatThePlayerHasPaidSoFar) {
    for (auto [type, first] : {std::pair{Sale::Axis, std::array{1, 3, 3, 3}},
                               {Sale::Chests, {1, 4, 4, 7}},
                               {Sale::UpsaleThreeInOneAmmo, {1, 4, 4, 7}},
                               {Sale::UpsaleThreeInOneChest, {7, 1, 4, 7}},
                               {Sale::EarlyThreeInOne, {1, 1, 1, 1}}})
        for (int i = 0; i < 4; ++i) {
            profile->playerData->rankPayer = std::array{0, 1, 10, 11}[i];
            EXPECT_EQ(window->FirstPack(type), first[i]) << NameOf(type) << " " << i;
        }
}

TEST_F(OffersTest, APackLooksAsRichAsTheServerSays) {
    auto& packs = game.Get<OfferSaleParamsList>()->GetData(Sale::EarlyThreeInOne)->offerSalePacks;
    packs["1"]->iconGoldType = OfferSaleInfo::IconGoldType::Safe;
    packs["1"]->iconAmmoType = OfferSaleInfo::IconAmmoType::None;  // of a later version
    Run(Sale::EarlyThreeInOne, 60);
    window->Show(Sale::EarlyThreeInOne, "Icon");
    auto& pack = *window->lots[0];
    EXPECT_EQ(pack.dogtags->icon->picture, FindPicture("lot_dog_tags_3"));
    EXPECT_EQ(pack.ammo->icon->picture, FindPicture("lot_ammo_1"));
    EXPECT_EQ(pack.ammo->count->text + ", " + pack.cardRare->count->text, "x1 000, x 5");
}

TEST_F(OffersTest, EachWindowWritesAmountsInItsWay) {
    auto& lot = *window->lots[0];
    for (auto [hasX, isGrouped, text] : {std::tuple{true, true, "x12 500"}, {true, false, "x12500"}, {false, true, "12 500"}}) {
        lot.hasX = hasX;
        lot.isGrouped = isGrouped;
        lot.Init({.ammo = 12500});
        EXPECT_EQ(lot.ammo->count->text, text);
    }
}

TEST_F(OffersTest, TheChestOfAPackTellsWhatElseLiesInIt) {
    Run(Sale::EarlyThreeInOne, 60);
    auto& packs = game.Get<OfferSaleParamsList>()->GetData(Sale::EarlyThreeInOne)->offerSalePacks;
    packs["3"]->crateTypeList = {ChestType::Heroic, ChestType::Resolve};
    window->Show(Sale::EarlyThreeInOne, "Icon");
    EXPECT_EQ(window->lots[2]->labelChest->text, "Heroic Chest");
    EXPECT_FALSE(window->lots[2]->chests[1]->object->IsActive()) << "there is room for one";
    window->lots[2]->chests[0]->OnChestClick();
    auto& info = *FindFirst<OfferSaleInfoWindow>();
    ASSERT_TRUE(game.Await([&] { return info.isShowing; }));
    EXPECT_EQ(info.labelHeader->text, window->lots[2]->labelName->text);
    EXPECT_TRUE(info.goldInfoObj->IsActive() && info.ammoInfoObj->IsActive());
    EXPECT_FALSE(info.cardInfoObj->IsActive()) << "the offer is about no card";
    EXPECT_EQ(info.chestInfoObj->infoText->text, Strings::Get("str_crate_choose_special_info_heroic_description"));
    EXPECT_NE(info.chestInfoObj->epicCardCountText->text, "x0");
    window->Hide();  // it has been bought, or its time is over
    EXPECT_FALSE(info.isShowing);
}

TEST_F(OffersTest, AnOfferWhoseTimeIsOverHidesNoOther) {
    Run(Sale::EarlyThreeInOne, -5);
    Run(Sale::UpsaleThreeInOneCards, 3600);
    EXPECT_EQ(Icons(), "UpsaleThreeInOneCards ");
    Run(Sale::Axis, -5);
    Run(Sale::Chests, 60);
    EXPECT_EQ(Icons(), "UpsaleThreeInOneCards Chests ");
    EXPECT_EQ(data.offerSaleProfile->allStates["Axis"]->currentState, State::Hide);
    EXPECT_TRUE(server.Await("profile.offerSaleProfileSetHide", 2)) << "the menu's start asked once";
}

TEST_F(OffersTest, OnlyWhatTheServerSellsBegins) {
    data.arenaKeyMax = "arena_3";
    auto& sold = game.Get<OfferSaleParamsList>()->offerSaleParams->offerSaleData;
    for (bool isSold : {true, false}) {
        if (!isSold) sold.Remove("Axis");
        data.offerSaleProfile->SetState("Axis", State::DontShow);
        sales->CheckOffersOnStart();
        EXPECT_EQ(Asked("offerSaleProfileSetShow"), isSold);
        Run(Sale::Axis, 60);
        EXPECT_EQ(Icons(), isSold ? "Axis " : "");
        Run(Sale::Axis, -5);
        EXPECT_EQ(Icons(), "");
        EXPECT_EQ(data.offerSaleProfile->allStates["Axis"]->currentState, State::Hide) << "whether he saw it or not";
    }
}

TEST_F(OffersTest, AnOfferOfALaterVersionOpensNoWindow) {
    int64_t end = (game.Get<Time>()->ServerNow().UnixSeconds() + 60) * 1000;
    profile->OnSetOfferSaleShow(New<SetOfferSaleShowArgs>(Sale::None, end, CardInfo::CardType::None, end));
    EXPECT_FALSE(window->isShowing);
    Run(Sale::Chests, 60);
    window->Show(Sale::Chests, "Icon");
    EXPECT_TRUE(window->isShowing);
}

TEST_F(OffersTest, AMomentForWhichThereIsNoPromoLetsTheNextOnePass) {
    auto& queue = profile->playerData->offersToShow;
    queue = {"offer_top", "offer_rush"};
    server.Answer("profile.getPromo", R"([["profile", "GetPromoUnSuccessfull", {"promoId": "$promoId"}]])");
    for (auto* next : {"offer_rush", "offer_top"}) {
        Enter();
        game.Pass(1.2f);
        EXPECT_EQ(Asked("getPromo"), 1);
        EXPECT_EQ(queue[0], next);
    }
    EXPECT_EQ(queue.Count(), 2);
}

TEST_F(OffersTest, AnOfferThatEndedElsewhereIsOverWhenTheMenuStarts) {
    Run(Sale::Chests, -5);
    Enter();
    EXPECT_EQ(data.offerSaleProfile->allStates["Chests"]->currentState, State::Hide);
    EXPECT_TRUE(server.Await("profile.offerSaleProfileSetHide", 2)) << "the menu's start asked once";
}

TEST_F(OffersTest, NoMoreBeginWhileFourRun) {
    for (auto type : {Sale::EarlyThreeInOne, Sale::UpsaleThreeInOneCards, Sale::Chests}) Run(type, 60);
    EXPECT_FALSE(sales->IsLimitButton("Axis"));
    Run(Sale::EarlyThreeInOneCards, 60);
    EXPECT_TRUE(sales->IsLimitButton("Axis"));
    EXPECT_FALSE(sales->IsLimitButton("Chests")) << "it runs already";
}

TEST_F(OffersTest, OffersThatBeginTogetherComeOneAfterTheOther) {
    Run(Sale::EarlyThreeInOne, 60);
    Run(Sale::UpsaleThreeInOneCards, 60);
    window->Show(Sale::EarlyThreeInOne, "Force");
    auto first = window->offerName->text;
    window->Show(Sale::UpsaleThreeInOneCards, "Force");
    EXPECT_EQ(window->offerName->text, first);
    window->Hide();
    EXPECT_TRUE(window->isShowing);
    EXPECT_NE(window->offerName->text, first);
    window->Hide();
    EXPECT_FALSE(window->isShowing);
}

TEST_F(OffersTest, OneThatEndsWhileItWaitsLetsTheNextOneCome) {
    auto& other = *FindFirst<TryGermanDeckWindow>();
    other.WindowBehaviour::Show();
    Run(Sale::EarlyThreeInOne, 2);
    Run(Sale::UpsaleThreeInOneCards, 60);
    window->Show(Sale::EarlyThreeInOne, "Force");
    auto first = window->offerName->text;
    window->Show(Sale::UpsaleThreeInOneCards, "Force");
    game.time.now = game.time.now + TimeSpan::FromSeconds(3);
    EXPECT_FALSE(window->isShowing);
    other.Hide();
    EXPECT_TRUE(window->isShowing);
    EXPECT_NE(window->offerName->text, first);
}

TEST_F(OffersTest, WhatAnOfferBroughtIsShownBeforeItsFollowUp) {
    auto& common = *FindFirst<OfferCommonWindow>();
    auto& crates = *FindFirst<OpenCrateWindow>();
    int followUps = 0;
    common.Show(OfferCommonInfo::OfferType::StartPack, [&] { ++followUps; }, nullptr);
    auto grant = New<BuyOfferCommonSuccessfullyArgs>();
    grant->ammo = 100;
    grant->crateType = ChestType::Arsenal;
    grant->loot = {New<LootFromChestData>()};
    profile->OnBuyOfferCommonSuccessfully(grant);
    EXPECT_FALSE(common.isShowing);
    crates.HideOpenCrateWindow();
    EXPECT_EQ(followUps, 0);
    crates.HideOpenCrateWindow();
    EXPECT_EQ(followUps, 1);
    crates.HideOpenCrateWindow();
    EXPECT_EQ(followUps, 1);
}

TEST_F(OffersTest, TheirHeadingGoesWithTheLastOne) {
    auto& shop = *FindFirst<PanelShopSpecial>();
    auto isAny = [&](int secondsLeft) {
        for (auto* one : shop.lotsParent->ChildList()) one->SetActive(one->Order() == 0);
        data.offerCommonProfile->SetState("StartPack", OfferCommonInfo::OfferCommonState::ShowSmall);
        data.offerCommonProfile->SetEndTime("StartPack", (game.Get<Time>()->ServerNow().UnixSeconds() + secondsLeft) * 1000);
        shop.UpdateSize();
        return shop.lotsParent->IsActiveSelf();
    };
    EXPECT_TRUE(isAny(1000));
    auto grant = New<BuyOfferCommonSuccessfullyArgs>();
    grant->offerType = OfferCommonInfo::OfferType::StartPack;
    game.Get<Profile>()->OnBuyOfferCommonSuccessfully(grant);
    EXPECT_FALSE(shop.lotsParent->IsActiveSelf());
    EXPECT_TRUE(isAny(2));
    game.time.now = game.time.now + TimeSpan::FromSeconds(3);
    shop.commonOffers[0]->timer->OnTimerEnd();
    EXPECT_FALSE(shop.lotsParent->IsActiveSelf());
}

TEST_F(OffersTest, TheStarterOfferGoesWithItsLastPack) {
    using Starter = OfferStarterInfo::OfferStarterState;
    auto& packs = *FindFirst<OfferStarterWindow>();
    packs.Show("Icon");
    EXPECT_EQ(packs.general->ammo->count->text, "8 000");
    auto& offer = *data.offerStarterProfile;
    offer.offerStarterState = Starter::ShowSmall;
    Call(R"(["profile", "BuyOfferStarterSuccessfully", {"offerType": "Captain", "chestType": "Superior", "loot": {}}])");
    EXPECT_EQ(offer.offerStarterState, Starter::ShowSmall);
    Call(R"(["profile", "BuyOfferStarterSuccessfully", {"offerType": "General", "chestType": "Heroic", "loot": {}}])");
    EXPECT_EQ(offer.offerStarterState, Starter::Hide);
    EXPECT_TRUE(server.Await("profile.offerStarterProfileSetHide"));
}

TEST_F(OffersTest, TheTrialDeckIsOfferedUntilItsTimeIsOver) {
    using enum TryGermanDeckInfo::TryGermanDeckState;
    auto& trial = *FindFirst<TryGermanDeckWindow>();
    auto& offer = *data.tryGermanDeckProfile;
    auto now = game.Get<Time>()->ServerNow().UnixSeconds();
    offer.tryGermanDeckState = PlayedShow;
    offer.endOfferTime = (now + 60) * 1000;
    int closed = 0;
    trial.Show([&] { ++closed; });
    trial.SetEndOfferTryGermanDeck();
    EXPECT_FALSE(trial.tryGermanDeckButton->IsActiveSelf()) << "he has tried it";
    trial.Close();
    EXPECT_EQ(closed, 1);
    EXPECT_EQ(offer.tryGermanDeckState, PlayedShowSmall);
    for (auto& call : FindFirst<MenuOffers>()->btnTryGermanDeck->Get<Button>()->clicks) call();
    EXPECT_TRUE(trial.isShowing) << "the shop's button leads there";
    offer.endOfferTime = (now - 60) * 1000;
    trial.SetEndOfferTryGermanDeck();
    EXPECT_FALSE(trial.isShowing);
    EXPECT_EQ(offer.tryGermanDeckState, Hide);

    offer.tryGermanDeckState = PlayedShowSmall;
    offer.endOfferTime = (now + 2) * 1000;
    FindFirst<MenuOffers>()->OnActivateInit();
    Asked("");
    game.time.now = DateTime::FromUnixSeconds(now + 2);
    game.Pass(3);
    EXPECT_EQ(offer.tryGermanDeckState, Hide) << "also while nobody looks";
    EXPECT_EQ(Asked("tryGermanDeckProfileSetHide"), 1);
}

TEST_F(OffersTest, TheTrialDecksCommanderLeavesHisPlaceFree) {
    auto& deck = game.Get<TryGermanDeckParamsList>()->tryGermanDeckParams->tryGermanDeckData->cards["Germany"]->deckData;
    Map<String, Ref<CardProfile>> reordered;
    for (auto& [name, card] : deck) {
        if (reordered.Count() == 2) reordered.Add("CommanderSupportTactic", deck["CommanderSupportTactic"]);
        if (name != "CommanderSupportTactic") reordered.Add(name, card);
    }
    deck = reordered;
    auto& trial = *FindFirst<TryGermanDeckWindow>();
    trial.Show(nullptr);
    std::string shown;
    for (auto& card : trial.cards) shown += card->object->IsActive() ? "x" : "-";
    EXPECT_EQ(shown, "xx-xxxxxx");
}

TEST_F(OffersTest, TheTrialCountsOnceItIsFought) {
    using enum TryGermanDeckInfo::TryGermanDeckState;
    auto& offer = *data.tryGermanDeckProfile;
    offer = TryGermanDeckProfile(DontPlay, (game.Get<Time>()->ServerNow().UnixSeconds() + 60) * 1000);
    server.Answer("profile.tryGermanDeckProfileSetPlayedShowSmall",
                  R"([["profile", "SetEndOfferTryGermanDeck", {"endOfferTryGermanDeck": "@now+1m"}]])");
    ArenaLoader::arenaName = "arena_try_german_deck";  // since he has sought a battle there
    FindFirst<MenuOffers>()->OnActivateInit();
    EXPECT_EQ(offer.tryGermanDeckState, DontPlay);
    Call(R"(["profile", "GameResult", {"battleType": "TryGermanDeck", "gameResults": "Lose"}])");
    EXPECT_EQ(offer.tryGermanDeckState, PlayedShowSmall) << "so he is asked once";
    EXPECT_EQ(FindFirst<MenuOffers>()->txtTryGermanDeck->text, "") << "it can't be tried any more";
    EXPECT_TRUE(game.Await([] { return FindFirst<TryGermanDeckWindow>()->isShowing; }));
    Asked("");
    Call(R"(["profile", "GameResult", {"battleType": "TryGermanDeck", "gameResults": "Lose"}])");
    EXPECT_EQ(Asked("tryGermanDeckProfileSetPlayedShowSmall"), 0) << "of another that he has left";
}

TEST_F(OffersTest, APromoForAnArenaStaysInTheShopUntilItIsBought) {
    auto& special = *FindFirst<PanelShopSpecial>();
    auto& promo = *FindFirst<OfferSpecialWindow>();
    data.offerCommonProfile = New<OfferCommonProfileFixed>();
    for (auto* panel : special.lotsParent->ChildList()) panel->SetActive(false);
    special.UpdateSize();
    EXPECT_FALSE(special.lotsParent->IsActive()) << "nothing else stands there";
    special.GetPromo("offer_arena_2", [&](String id) { special.Unlock(id); });
    ASSERT_TRUE(game.Await([&] { return promo.isShowing; }));
    EXPECT_EQ(promo.titleText->text, Strings::Get("str_promo_title_offer_arena_2"));
    promo.Close();
    EXPECT_TRUE(game.Await([&] { return data.playerOffers->promoOffers.Count() == 1; }));
    EXPECT_TRUE(game.Await([&] { return special.lotsParent->ChildList().back()->IsActive(); }));
    Call(R"(["profile", "BuyOfferPromoSuccessfully", {"ammo": 5}])");
    EXPECT_TRUE(FindAll<PanelShopSpecialElement>().empty());
    Enter();
    EXPECT_TRUE(FindAll<PanelShopSpecialElement>().empty()) << "nor does it come back after a battle";
}

TEST_F(OffersTest, OnlyAChestThatThisVersionKnowsHasAName) {
    auto nameOf = [](ChestType type) {
        return OfferSpecialWindow::ContentsOf(OfferRewardElement(0, 0, {New<OfferRewardChest>(type, 1)}, {})).chestName;
    };
    EXPECT_EQ(nameOf(ChestType::Heroic), "Heroic Chest");
    EXPECT_TRUE(nameOf(ChestType::None).IsNullOrEmpty());
}

TEST_F(OffersTest, APromoWaitsForTheGuide) {
    auto& guide = *FindFirst<TutorialPanel>();
    auto& promo = *FindFirst<OfferSpecialWindow>();
    bool isAnswered = false;
    game.Get<Profile>()->OnGetPromoSuccessfull.Add([&](auto) { isAnswered = true; });
    guide.isShowing = true;
    FindFirst<PanelShopSpecial>()->GetPromo("offer_arena_2", nullptr);
    ASSERT_TRUE(game.Await([&] { return isAnswered; }));
    game.Pass(0.1f);
    EXPECT_FALSE(promo.isShowing);
    guide.isShowing = false;
    EXPECT_TRUE(game.Await([&] { return promo.isShowing; }));
}

TEST_F(OffersTest, APromoWithAShortIdDoesNoHarm) {
    auto& promo = *FindFirst<OfferSpecialWindow>();
    promo.Show("x", New<OfferRewardElement>(), nullptr);
    EXPECT_FALSE(promo.isShowing) << "nobody knows it";
    std::string closed;
    promo.Show("first_steps", New<OfferRewardElement>(), [&](String id) { closed += id.Text() + " "; });
    promo.Close();
    EXPECT_EQ(closed, "first_steps ");
}

}
