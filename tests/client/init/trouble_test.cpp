#include "client/arena/ui/chest_reward_panel.h"
#include "client/common/global_scene_object.h"
#include "client/deck/cards/card_can_choose.h"
#include "client/deck/cards/deck_card_reference.h"
#include "client/deck/screen/deck_controller.h"
#include "client/deck/screen/deck_controller_reference.h"
#include "client/mainmenu/chests/buy_crate_window.h"
#include "client/mainmenu/chests/chest_slot_element.h"
#include "client/mainmenu/chests/daily_chest.h"
#include "client/mainmenu/chests/glory_chest.h"
#include "client/mainmenu/chests/menu_chest_controller.h"
#include "client/mainmenu/chests/unlock_crate_window.h"
#include "client/mainmenu/days/daily_bonus_controller.h"
#include "client/mainmenu/days/daily_controller.h"
#include "client/mainmenu/days/daily_quests_element.h"
#include "client/mainmenu/days/daily_tasks_controller.h"
#include "client/mainmenu/mail/mail_post_controller.h"
#include "client/mainmenu/mail/mail_post_message.h"
#include "client/mainmenu/menu_battles.h"
#include "client/mainmenu/search_match_controller.h"
#include "client/mainmenu/settings/change_name_window.h"
#include "client/mainmenu/settings/settings_wnd.h"
#include "client/mainmenu/slotmachine/card_slot_machine_window.h"
#include "client/mainmenu/treasures/treasure_item.h"
#include "client/mainmenu/treasures/treasure_tab.h"
#include "client/rpc/cheater/arguments.h"
#include "client/shop/cards/panel_shop_cards.h"
#include "client/shop/lots/shop_lot_common_vizualizer.h"
#include "client/shop/powercards_exchange_window.h"
#include "client/shop/windows/buy_ammos_window.h"
#include "client/shop/windows/buy_cards_window.h"
#include "client/ui/button_click_handler.h"
#include "client/ui/lock_panel.h"
#include "client/ui/waiting_window.h"
#include "engine/frame/frame.h"
#include "engine/time/clock.h"
#include "engine/ui/input_field.h"
#include "engine/ui/text.h"
#include "server/data.h"
#include "server/player.h"
#include "tests/support/session_test.h"

namespace Kestrova::Client {

using CardType = CardInfo::CardType;

enum class Trouble { AskedInVain, AnswerLost, AppLeft, ServerRestarted, Killed };

// The line breaks while the player waits for what he has asked for, and then it gets worse.
struct TroubleTest : SessionTest, testing::WithParamInterface<Trouble> {
    void SetUp() override {
        game.End();
        LocalStorage::RemoveStorage();
        auto player = Server::Player::Load("regular", game.folder + "/account.json");
        player->ammo = 90000;
        player->dogTags = 9000;
        player->medals = 5;
        player->experience = 50000;
        player->slots[0]->timeToOpen = 1;  // it is open
        player->AddChest(ChestType::Soldier);
        player->dailyTasksProfile->tasks[0]->currentActions = 3;
        player->cardSlotMachineProfile->cardType = CardType::DeployRookie;
        player->cardSlotMachineProfile->isChoiceCard = true;
        player->treasure->treasureProgress["1"]->isReward = player->treasure->treasureProgress["1"]->isDone = true;
        player->cards["DeployRookie"]->cardCount = 500;
        player->playerEventProfile->eventRewardStateList[1]->state = EventRewardState::Failed;
        player->playerEventProfile->currentStage = GetParam() == Trouble::AppLeft;
        auto hand = player->decks["USA"]->decksList[0]->cards;
        player->raid->raidsBattles = player->treasure->treasureBattles = 0;
        player->raid->resetRaidsBattlesTime = Server::Now() + Server::Hour;
        player->raid->raidDeck.Set(player->raid->raidId, New<RaidDeckFixed>(
            CardInfo::Nation::USA, Map<String, Ref<RaidCardsInHand>>{{"USA", New<RaidCardsInHand>(hand)}}));
        player->treasure->treasureDeck = New<TreasureDeckFixed>(
            CardInfo::Nation::USA, Map<String, Ref<TreasureCardsInHand>>{{"USA", New<TreasureCardsInHand>(hand)}});
        player->Save();
        PlayAs("regular");
        game.TakeLog();
    }
    void BeginServer() {
        server = nullptr;
        server = std::make_unique<Server::GameServer>(Server::GameServer::Options{"regular", game.folder});
        game.Get<Config>()->MainWsRpcClient->url = server->Url();
    }
    void Suffer() {
        if (GetParam() == Trouble::Killed) return PlayAs("regular");
        if (GetParam() == Trouble::ServerRestarted) BeginServer();
        else server->CutOff();
        if (GetParam() == Trouble::AppLeft) {
            Frame::Leave();
            Clock::Skip(310);  // a new session begins, but no other event
            Frame::Return();
        }
        auto isBack = std::make_shared<bool>(false);
        game.Get<ClientRpcController>()->OnLogged.AddUntil(isBack, [=](auto) { *isBack = true; });
        UntilReconnecting();
        Until([=] { return *isBack; });
    }
    void ExpectFree() {
        UntilConnected();
        game.Frames(20, 0.1f);
        EXPECT_EQ(Notice(), "");
        EXPECT_FALSE(FindFirst<LockPanel>()->isLock);
        EXPECT_FALSE(FindFirst<WaitingWindow>()->isShowing);
    }
    void AwaitNext(const std::string& request) {  // after those that were taken
        Until([&, asked = std::string()]() mutable {
            for (auto& one : server->TakeRequests()) asked += one + " ";
            return asked.find(request) != asked.npos;
        });
    }
    // What the menu shows of the account
    static std::string Seen() {
        std::string seen = FindByPath("Canvas/Menu/Top/Ammo/Amount")->Get<Text>()->text.Text() + " " +
                           FindByPath("Canvas/Menu/Top/DogTags/Amount")->Get<Text>()->text.Text();
        for (auto& slot : FindFirst<MenuChestController>()->slots) seen += " " + NameOf(slot->chestSlot()->chestType);
        return seen;
    }
    std::string Kept() {
        auto player = Server::Json::parse(*ReadFile(game.folder + "/account.json"));
        std::string kept = player["ammo"].dump() + " " + player["dogTags"].dump();
        for (int i = 0; i < 4; ++i) kept += " " + player["slots"][i]["chestType"].get<std::string>();
        return kept;
    }
};

TEST_P(TroubleTest, NothingIsLostAndNothingHappensTwice) {
    auto lot = [](const char* name) { FindByName(name)->Get<ShopLotCommonVizualizer>()->LotDataOnClick(); };
    auto shows = [this](auto* window) { Until([=] { return window->isShowing; }); };
    auto chests = []() -> auto& { return FindFirst<MenuChestController>()->slots; };
    const std::pair<const char*, std::function<void()>> moments[] = {
        {"profile.shopBuyAmmo", [&] {
            lot("Ammo1");
            CallByName(*FindFirst<BuyAmmosWindow>(), "Buy");
        }},
        {"profile.shopBuyCards", [&] {
            lot("Card5");
            CallByName(*FindFirst<BuyCardsWindow>(), "Buy");
        }},
        {"profile.shopBuyChest", [&] {
            lot("Chest1");
            shows(FindFirst<BuyCrateWindow>());
            FindFirst<BuyCrateWindow>()->bottomBtn->ButtonPressed();
        }},
        {"profile.chargeChest", [&] {
            chests()[2]->Press();
            shows(FindFirst<UnlockCrateWindow>());
            FindFirst<UnlockCrateWindow>()->unlockBtn->ButtonPressed();
        }},
        {"profile.openChest", [&] { chests()[0]->Press(); }},
        {"profile.openChestForce", [] { FindFirst<MenuChestController>()->OpenForceClick(1, 30); }},
        {"profile.openFreeChest", [] { FindFirst<DailyChest>()->OpenChestRequest(); }},
        {"profile.openGloryChest", [] { FindFirst<GloryChest>()->OpenChestRequest(); }},
        {"profile.getUpgradeByAmmo", [&] {
            auto& decks = *FindFirst<DeckController>();
            decks.PreOpen();
            auto& deck = *decks.deckControllerReference->deckCardReference;
            deck.OnEventClickCard(*FindByName("Card_deck_TacticalFlares")->Get<CardCanChoose>());
            deck.OnUpgradeCard();
            game.Frames(5);
            deck.OnUpgradeCard();
        }},
        {"profile.getRewardFromMail", [&] {
            auto& mail = *FindFirst<MailPostController>();
            mail.slotSample->object->Parent()->GetAllBelow<MailPostSlot>()[0]->OnClickSlot(3);
            Until([&] { return mail.mailPostMessage->object->IsActiveSelf(); });
            mail.mailPostMessage->ClickGetReward();
        }},
        {"profile.getRewardFromPromoCode", [] {
            FindFirst<MailPostController>()->promoText->SetValue("TOLVANE");
            FindFirst<MailPostController>()->OnClickSendPromo();
        }},
        {"profile.getBonusReward", [] { FindFirst<DailyBonusController>()->GetReward(1); }},
        {"profile.tryGetRewardTask", [] { CallByName(*FindFirst<DailyTasksController>(), "GetMainReward"); }},
        {"profile.tryGetRewardQuest", [] {
            FindFirst<DailyController>()->Show();
            FindFirst<DailyQuestsElement>()->OnClaim("upgrade_cards");
        }},
        {"profile.changeName", [&] {
            CallByName(*FindFirst<SettingsWnd>(), "ChangeNameButtonClick");
            FindFirst<ChangeNameWindow>()->nameField->SetValue("Heron");
            FindFirst<ChangeNameWindow>()->confirmBtn->ButtonPressed();
        }},
        {"profile.getCardCountCardSlotMachine", [] { CallByName(*FindFirst<CardSlotMachineWindow>(), "OnGetClick"); }},
        {"treasureUser.getTreasureReward", [&] {
            FindFirst<TreasureTab>()->PreOpen();
            game.Frames(2);
            FindByName("Treasures")->GetBelow<TreasureItem>()->GetReward();
        }},
        {"profile.rentBuy", [] {
            GlobalSceneObject::isRentCardOnAds = false;
            FindFirst<PanelShopCards>()->TryRentBuy();
        }},
        {"profile.exchangePowercards", [] {
            auto& window = *FindFirst<PowercardsExchangeWindow>();
            window.Show();
            window.SelectCardType(CardType::DeployRookie);
            CallByName(window, "Exchange");
        }},
        {"battlePassUser.getBattlePassReward", [&] {
            game.Get<BattlePassProfileController>()->GetBattlePassReward(1, true);
        }},
    };
    std::set<std::string> requests;
    for (auto& [request, ask] : moments) requests.insert(request);
    auto askAll = [&] {
        server->TakeRequests();
        for (auto& [request, ask] : moments) {
            SCOPED_TRACE(request);
            ask();
            AwaitNext(request);
        }
    };
    server->Lose(requests, GetParam() != Trouble::AskedInVain);
    auto before = Kept();
    askAll();
    Suffer();
    ExpectFree();
    EXPECT_EQ(Kept() == before, GetParam() == Trouble::AskedInVain);
    if (GetParam() == Trouble::AskedInVain) {
        askAll();
        ExpectFree();
    }
    EXPECT_TRUE(game.Await([this] { return Seen() == Kept(); }, 0.1f)) << Seen() << "\n" << Kept();
    std::string since;
    for (auto& asked : server->TakeRequests()) since += asked + " ";
    auto log = game.TakeLog();
    for (auto& request : requests) {
        EXPECT_EQ(since.find(request), since.npos) << "nobody asked again for " << request;
        EXPECT_EQ(log.find("refuses " + request), log.npos) << request;
    }
}

// It happens in the search, in the battle, and when that is won. Each trouble finds the player in another kind of battle.
TEST_P(TroubleTest, ABattleIsPaidAndWonOnce) {
    auto playEvent = [](int stage) { return [=] { FindFirst<MenuBattles>()->PlayEvent(stage); }; };
    auto playMode = [](void (SearchMatchController::*seek)()) {
        return [=] {
            auto& search = *FindFirst<SearchMatchController>();
            search.CoverSearch();
            (search.*seek)();
        };
    };
    struct { const char* request; std::function<void()> seek; int price; const char* won; } battles[] = {
        {"findMatch", [] { FindFirst<MenuBattles>()->Play(); }, 0, "/playerRewardCount/rewardCount"},
        {"findMatchEvent", playEvent(0), 0, "/playerEventProfile/currentStage"},
        {"findMatchEvent", playEvent(1), 5, "/playerEventProfile/currentStage"},  // once more
        {"findMatchRaidBattle", playMode(&SearchMatchController::FindMatchRaidBattle), 10, "/raid/raidStage"},
        {"findMatchTreasureBattle", playMode(&SearchMatchController::FindMatchTreasureBattle), 10,
         "/playerRewardCount/rewardCount"},
    };
    auto& [request, seek, price, won] = battles[int(GetParam())];
    auto account = [this] { return Server::Json::parse(*ReadFile(game.folder + "/account.json")); };
    auto tags = [&] { return account()["dogTags"].get<int>(); };
    auto victories = [&, won = Server::Json::json_pointer(won)] { return account()[won].get<int>(); };
    int tagsBefore = tags(), victoriesBefore = victories();
    auto find = [&] {
        server->TakeRequests();
        seek();
        AwaitNext(std::string("matchFinder.") + request);
    };
    auto suffer = [&] {
        Suffer();
        Pass(1.5f);  // what doesn't fit begins anew
        UntilConnected();
        ASSERT_TRUE(game.Await([] { return Scenes::ActiveName() == "main_menu" || Scenes::ActiveName() == "arena"; }));
        Pass(1);
    };
    find();
    for (int i = 0; i < 2; ++i) {
        suffer();
        if (Scenes::ActiveName() == "main_menu") {  // nobody is sought any more, or the battle is gone
            ExpectFree();
            EXPECT_EQ(tags(), tagsBefore);
            find();
        }
        ASSERT_TRUE(game.Await([] { return Scenes::ActiveName() == "arena"; }));
        Pass(1);
    }
    game.Get<ClientRpcController>()->Send("cheater", "cheaterWin", New<CheaterWinArgs>(""));
    ASSERT_TRUE(game.Await([&] { return victories() > victoriesBefore; }));
    suffer();
    if (Scenes::ActiveName() == "arena") {  // he still reads the result, whose button leads into the menu
        auto& result = *FindFirst<ChestRewardPanel>();
        ASSERT_TRUE(game.Await([&] { return result.btnClickOk->isInteractable; }));
        CallByName(result, "OnChestClick");
    }
    ASSERT_TRUE(game.Await([] { return Scenes::ActiveName() == "main_menu"; }));
    Pass(1);
    ExpectFree();
    EXPECT_EQ(victories(), victoriesBefore + 1);
    EXPECT_EQ(tags(), tagsBefore - price);
    EXPECT_EQ(game.Get<ProfileController>()->profileData->dogTags, tags());
}

INSTANTIATE_TEST_SUITE_P(, TroubleTest, testing::Values(Trouble::AskedInVain, Trouble::AnswerLost, Trouble::AppLeft,
                                                        Trouble::ServerRestarted, Trouble::Killed));

}
