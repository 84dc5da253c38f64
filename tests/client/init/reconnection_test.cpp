#include <atomic>
#include "client/arena/controllers/arena_loader.h"
#include "client/clan/panel_clan_tabs.h"
#include "client/clan/war/clan_war_zoom.h"
#include "client/clan/war/hex_item.h"
#include "client/common/global_controller.h"
#include "client/common/global_scene_object.h"
#include "client/common/profile/player_data.h"
#include "client/deck/card_info_window.h"
#include "client/deck/cards/card.h"
#include "client/deck/cards/deck_card_reference.h"
#include "client/deck/emoji/deck_emoji_visualizer.h"
#include "client/deck/screen/deck_controller.h"
#include "client/deck/special/raid_deck_window.h"
#include "client/init/status_server_checker.h"
#include "client/mainmenu/horizontal_scroll_snap.h"
#include "client/mainmenu/main_menu_restore_controller.h"
#include "client/mainmenu/search_match_controller.h"
#include "client/rpc/server_requests.h"
#include "client/ui/lock_panel.h"
#include "client/ui/waiting_window.h"
#include "common/data/card_slot_machine.h"
#include "common/data/emoji.h"
#include "common/data/friendly_battle.h"
#include "common/data/piggy_bank.h"
#include "common/data/raid.h"
#include "engine/frame/frame.h"
#include "engine/outside/notifications.h"
#include "engine/ui/text.h"
#include "framework/rpc/proto_rpc_protocol.h"
#include "framework/rpc/session_arguments.h"
#include "framework/rpc/time.h"
#include "server/listener.h"
#include "tests/support/session_test.h"

namespace Kestrova::Client {

// The player is in the menu when the line breaks.
struct ReconnectionTest : SessionTest {
    void SetUp() override {
        EnterMenu();
        server->TakeRequests();
    }
};

TEST_F(ReconnectionTest, GoesOnInTheMenu) {
    Cut();
    EXPECT_TRUE(FindFirst<WaitingWindow>()->isShowing);
    UntilConnected();
    EXPECT_EQ(Notice(), "");
    EXPECT_EQ(Scenes::ActiveName(), "main_menu");
    Await("profile.restoreMainMenu");
    Cut();  // and again
    UntilConnected();
    Await("profile.restoreMainMenu", 2);
}

// Else it would be lost without a word.
TEST_F(ReconnectionTest, NothingCanBePressedBeforeTheNextAttempt) {
    server->CutOff();
    Until([this] { return !game.Get<GlobalController>()->isConnectWithServer; });
    Pass(0.6f);
    EXPECT_EQ(game.Get<GlobalController>()->countReconnectionInSession, 0);
    EXPECT_TRUE(FindFirst<LockPanel>()->isLock);
}

// What the player did while the line was dying never reached the server, and may be seen nowhere.
TEST_F(ReconnectionTest, ShowsTheNewProfileEverywhere) {
    auto& player = *game.Get<ProfileController>();
    auto seen = [] {
        std::string all;
        for (auto* part : {"PowerCardsDeckPanel", "OfferPiggyBank", "CardSlotMachine", "UsaBadge", "Top", "RaidDeckWindow"})
            for (auto* text : FindByName(part)->GetAllBelow<Text>()) all += text->text.Text() + " ";
        for (auto* part : {"Decks", "RaidDeckWindow"})
            for (auto* card : FindByName(part)->GetAllBelow<Card>())
                if (card->object->Parent()->name == "Hand") all += NameOf(card->cardInfo->key) + " ";
        for (auto* emoji : FindByName("Decks")->GetAllBelow<DeckEmojiVisualizer>(true))
            if (emoji->object->Parent()->name == "EmojiHand") all += emoji->emojiId.Text() + " ";
        return all;
    };
    FindFirst<DeckController>()->PreOpen();
    FindFirst<RaidDeckWindow>()->Show();
    Pass(1);
    auto before = seen();

    auto& old = *player.profileData;
    old.ammo += 7;
    old.powerCards.Set(CardInfo::CardRarity::Rare, 77);
    old.piggyBankProfile->charging = 33;
    old.cardSlotMachineProfile->stepsCardSlotMachine = 2;
    old.cardSlotMachineProfile->currentCountBattles = 1;
    for (auto& [type, card] : old.cards) card->cardIsNew = true;
    std::swap(old.decks[CardInfo::Nation::USA]->cards[0][0], old.decks[CardInfo::Nation::USA]->cards[0][1]);
    std::swap(old.emojiProfile->emojiInHand[0], old.emojiProfile->emojiInHand[1]);
    old.raidProfile->raidDeck[old.raidProfile->raidId]->cardsInHandByNation[CardInfo::Nation::USA]->cardsInHand.RemoveAt(1);
    FindFirst<MainMenuRestoreController>()->ShowNewProfile();
    Pass(1);
    EXPECT_NE(seen(), before);
    Cut();
    UntilConnected();
    Pass(1);
    EXPECT_EQ(seen(), before);
}

TEST_F(ReconnectionTest, LeavesThePlayerWhereHeWas) {
    PlayAs("veteran");
    FindFirst<HorizontalScrollSnap>()->MoveToScreen(int(PanelScreenType::Deck));
    Pass(1);
    auto& editor = *FindFirst<DeckController>()->deckEditor;
    editor.ChooseCard(*FindByName("Card_deck_DeployRookie")->Get<CardCanChoose>());
    editor.chosenCard->ShowCardInfoWindow();
    Cut();
    UntilConnected();
    ASSERT_TRUE(editor.chosenCard);
    EXPECT_EQ(editor.chosenCard->cardType(), CardInfo::CardType::DeployRookie);
    EXPECT_TRUE(FindFirst<CardInfoWindow>()->isShowing);
    auto noButtons = New<CardInfoWindowBtnNotFound>();  // as for a card on sale
    FindFirst<DeckController>()->OnShowCardInfo(CardInfo::CardType::DeploySniper, noButtons, false);
    Cut();
    UntilConnected();
    EXPECT_FALSE(FindFirst<CardInfoWindow>()->IsAbout(CardInfo::CardType::DeployRookie)) << "he read about another one";
    editor.OnUseCard(CardInfo::CardType::DeployBrowningMan);
    Cut();
    UntilConnected();
    EXPECT_TRUE(editor.hub->DragMode) << "he has yet to say which card it replaces";

    FindFirst<PanelClanTabs>()->OpenAt(PanelClanTabsType::WarMap);
    Settle();
    Pass(1);
    auto& zoom = *FindFirst<ClanWarZoom>();
    CallByName(zoom, "ZoomPlus");
    Pass(1);
    auto& land = *zoom.Get<ScrollView>()->content;
    float size = land.LocalScale().x;
    Cut();
    UntilConnected();
    Settle();
    Pass(1);
    EXPECT_TRUE(land.GetBelow<HexItem>());
    EXPECT_EQ(land.LocalScale().x, size);
}

TEST_F(ReconnectionTest, SaysAtOnceThatTheServerIsGone) {
    server = nullptr;
    Settle();
    Pass(1.6f);
    Until([] { return Notice() == "error_host_unreachable"; });
    EXPECT_FALSE(FindFirst<WaitingWindow>()->isShowing);
    game.TakeLog();
    Pass(20);  // and leaves it at that
    EXPECT_EQ(game.TakeLog().find("ConnectToServer"), std::string::npos);
}

// The server says whether a battle runs, and the scene has to agree. Only a lesson goes on whatever it says.
TEST_F(ReconnectionTest, BeginsAnewInTheWrongScene) {
    struct {
        const char *scene, *login, *next;
    } cases[] = {
        {"main_menu", R"({"lastBattle": {"arenaName": "arena_7"}})", "init"},
        {"arena", R"({"lastBattle": {"arenaName": "arena_7"}})", "arena"},
        {"arena", "{}", "init"},
        {"arena_tutorial_direct_control", R"({"lastBattle": {"arenaName": "arena_7"}})", "arena_tutorial_direct_control"},
    };
    server->Answer("profile.readyGetRestoreData", "[]");  // else it would know of no battle
    ArenaLoader::arenaName = "arena_7";
    for (auto& [scene, login, next] : cases) {
        Scenes::Load(scene);
        Pass(0.1f);
        server->Answer("profile.getProfileUser", R"([["profile", "GetProfileServer", )" + std::string(login) + "]]");
        game.TakeLog();
        Cut();
        EXPECT_TRUE(FindFirst<WaitingWindow>()->isShowing);
        Until([&, log = std::string()]() mutable {
            return (log += game.TakeLog()).find("[HandlingResponses]") != log.npos;
        });
        Pass(1.1f);
        EXPECT_EQ(Scenes::ActiveName(), next) << scene << " " << login;
        if (Scenes::ActiveName() == "init") Until([&] { return game.Get<ClientRpcController>()->isLogin; });
    }
}

TEST_F(ReconnectionTest, LeavesTheResultOfABattleOnTheScreen) {
    Scenes::Load("arena");
    Pass(0.1f);
    FindFirst<ArenaLoader>()->isLoadNavmesh = false;
    server->Answer("profile.getProfileUser", R"([["profile", "GetProfileServer", {}]])");  // without a battle
    Cut();
    UntilConnected();
    Pass(1.1f);
    EXPECT_EQ(Scenes::ActiveName(), "arena");
}

TEST_F(ReconnectionTest, AsksASilentServerFourTimes) {
    int logins = 1;
    for (auto* request : {"raidUser.getRaidInformation", "auth.loginPvp"}) {
        server->Answer(request, "[]");
        Cut();
        for (int attempt = 1; attempt <= 4; ++attempt) {
            EXPECT_EQ(Notice(), "");
            Await("auth.loginPvp", ++logins);
            Settle();
            Pass(7.1f);
            if (attempt < 4) Pass(2);
        }
        EXPECT_EQ(Notice(), "error_host_unreachable") << request;
        EXPECT_NE(game.TakeLog().find("[DelayCheckResponses] No answer"), std::string::npos) << request;
        FindFirst<NetNotificationWnd>()->Hide();
        FindFirst<StatusServerChecker>()->Start();
    }
}

// Until then there is nothing new: what the login before has brought is old.
TEST_F(ReconnectionTest, ALineThatTakesLongToOpenBringsNothingYet) {
    Cut();
    UntilConnected();
    Server::Listener quiet(0, {.onOpen = [](int) {}, .onFrame = [](int, std::string) {},
                               .onRequest = [](auto&, auto&) { return Server::WebAnswer{404, ""}; }});
    game.Get<Config>()->MainWsRpcClient->url = "ws://127.0.0.1:" + std::to_string(quiet.Port());
    Cut();
    game.TakeLog();
    Pass(13);
    EXPECT_TRUE(FindFirst<WaitingWindow>()->isShowing);
    EXPECT_EQ(game.TakeLog().find("did not receive a response"), std::string::npos) << "nothing was asked";
}

TEST_F(ReconnectionTest, LogsInOnALineThatTakesTenSecondsToOpen) {
    std::atomic<int> visitor = 0, requests = 0;
    Server::Listener slow(0, {.onOpen = [&](int number) { visitor = number; },
                              .onFrame = [&](int, std::string) { ++requests; },
                              .onRequest = [](auto&, auto&) { return Server::WebAnswer{404, ""}; }});
    game.Get<Config>()->MainWsRpcClient->url = "ws://127.0.0.1:" + std::to_string(slow.Port());
    Cut();
    Until([&] { return visitor > 0; });
    int first = visitor;
    Pass(10);
    auto session = New<SetSessionInfoArguments>("", List<String>{"auth"}, false);
    slow.Send(first, ProtoRpcProtocol().ToMessage({New<Invocation>("system", "setSessionInfo", session)}).Text());
    Until([&] { return requests > 0; });
}

// As the pages of the menu do whenever they open, and so after each login.
TEST_F(ReconnectionTest, WhateverTheServerKeepsSilentAboutThePlayerCanGoOn) {
    server->Answer("profile.getTopUsers", "[]");
    server->Answer("profile.getTopClans", "[]");
    Event<> never;
    auto ask = [&] {
        for (auto* method : {"getTopUsers", "getTopClans"})
            game.Get<ServerRequests>()->Ask("profile", method, New<EmptyArgs>(), {Answer(never)});
        return FindFirst<WaitingWindow>()->isShowing;
    };
    auto& line = *game.Get<ClientRpcController>();
    EXPECT_TRUE(ask());
    Pass(20.5f);
    EXPECT_FALSE(line.isLogin) << "a new login may help";
    Pass(1);
    UntilConnected();
    EXPECT_TRUE(ask());
    Pass(7.5f);
    EXPECT_FALSE(FindFirst<WaitingWindow>()->isShowing);
    Pass(20);
    EXPECT_TRUE(line.isLogin);
}

// The server has taken its snapshot of the profile by then.
TEST_F(ReconnectionTest, WhatHappensDuringALoginIsNotLost) {
    server->Answer("battlePassUser.getBattlePassInformation", "[]");
    Cut();
    Await("battlePassUser.getBattlePassInformation", 2);
    Settle();
    server->Call(R"([["profile", "ShowRequestFriendlyBattle", {"userIdOfferedFriendlyBattle": "anna"}]])");
    Settle();
    EXPECT_TRUE(FindFirst<WaitingWindow>()->isShowing);
    server->Call(R"([["battlePassUser", "SetBattlePassInformation", {}]])");
    UntilConnected();
    EXPECT_EQ(game.Get<ProfileController>()->profileData->friendlyBattleProfile->friendIdForFriendlyBattle, "anna");
}

// The program may run for days.
TEST_F(ReconnectionTest, EachLoginPutsOffTheReminder) {
    auto& player = *game.Get<ProfileController>();
    player.playerData->notificationSubscriberData->shouldAsk = false;
    player.SetIsNotificationsEnabled(true);
    const int missesYou = 10000;
    Notifications::Cancel(missesYou);
    Cut();
    UntilConnected();
    EXPECT_EQ(Notifications::Status(missesYou), "Scheduled");
}

TEST_F(ReconnectionTest, StopsWhenTheServerSaysSo) {
    server->Answer("auth.loginPvp", R"([["profile", "SetTechnicalWork", {"message": "soon"}]])");
    Cut();
    Until([] { return Notice() == "error_server_stopped"; });
    Pass(40);
    EXPECT_EQ(Notice(), "error_server_stopped");
    EXPECT_FALSE(server->Await("auth.loginPvp", 3, 0));
}

// The next try of an unanswered one can't even connect.
TEST_F(ReconnectionTest, NeverWaitsForever) {
    server->Answer("raidUser.getRaidInformation", "[]");
    Cut();
    Await("auth.loginPvp", 2);
    Settle();
    server = nullptr;
    Pass(9.2f);
    Until([] { return Notice() == "error_host_unreachable"; });
}

TEST_F(ReconnectionTest, FreesWhoeverAwaitsAnAnswerForTooLong) {
    Event<> answer;
    auto ask = [&] {
        game.Get<ServerRequests>()->Ask("profile", "restoreMainMenu", New<EmptyArgs>(), {Answer(answer)});
    };
    ask();
    Pass(19);
    EXPECT_TRUE(FindFirst<WaitingWindow>()->isShowing);
    EXPECT_FALSE(server->Await("auth.loginPvp", 2, 0));
    Pass(3);
    Await("auth.loginPvp", 2);
    UntilConnected();
    EXPECT_EQ(Notice(), "");
    ask();  // as a page does that opens anew
    Pass(22);
    EXPECT_FALSE(FindFirst<WaitingWindow>()->isShowing);
    EXPECT_FALSE(server->Await("auth.loginPvp", 3, 0)) << "or he could never leave that page";
    answer();
    ask();
    Pass(22);
    Await("auth.loginPvp", 3);
}

// Its fault would keep the player out for good.
TEST_F(ReconnectionTest, NoScreenIsInTheWayOfALogin) {
    auto fail = [] { throw Exception("a screen's fault"); };
    game.Get<RaidProfileController>()->OnSetRaidInformation.Add(fail);
    game.Get<TreasureProfileController>()->OnSetTreasureInformation.Add(fail);
    game.Get<BattlePassProfileController>()->OnSetBattlePassInformation.Add(fail);
    game.Get<ProfileController>()->OnSendProfileClan.Add(fail);
    game.Get<ProfileController>()->OnUpdateProfile.Add(fail);
    Cut();
    UntilConnected();
    Await("profile.restoreMainMenu");
    EXPECT_EQ(Notice(), "");
}

TEST_F(ReconnectionTest, ABattlePassThatCannotBeReadIsInNobodysWay) {
    server->Answer("battlePassUser.getBattlePassInformation",
                   R"([["battlePassUser", "SetBattlePassInformation", {"rewardFromLevelMap": {"of later": {}}}]])");
    game.TakeLog();
    Cut();
    UntilConnected();
    Pass(1);
    std::string log = game.TakeLog(), fault = "Error in RPC";
    EXPECT_NE(log.find(fault), log.npos);
    EXPECT_EQ(log.find(fault), log.rfind(fault)) << log;
}

// He plays on another device now, and a new login would throw him out there.
TEST_F(ReconnectionTest, WhoeverIsLoggedOutStaysOut) {
    auto logOut = R"([["system", "onError", {"errorLevel": "ERROR", "errorName": "LogoutException",
                                             "errorMessage": "AnotherDevice", "rpcMessage": ""}]])";
    server->Answer("raidUser.getRaidInformation", logOut);
    Cut();
    Until([] { return Notice() == "error_another_device"; });
    Pass(20);
    EXPECT_FALSE(server->Await("auth.loginPvp", 3, 0));

    PressOk();  // he wants to play here
    server->Answer("raidUser.getRaidInformation", R"([["raidUser", "SetRaidInformation", {}]])");
    ASSERT_TRUE(game.Await([] { return Scenes::ActiveName() == "main_menu"; }));
    Pass(1);
    EXPECT_EQ(Notice(), "");

    Scenes::Load("loading");
    Pass(0.1f);
    server->Call(logOut);
    Until([&] { return !game.Get<ClientRpcController>()->logoutReason.IsNull(); });
    Scenes::Load("main_menu");
    Pass(0.1f);
    EXPECT_EQ(Notice(), "error_another_device");
}

TEST_F(ReconnectionTest, CountsASessionAfterFiveMinutesAway) {
    auto& player = *game.Get<ProfileController>();
    for (auto [seconds, sinceReturn] : {std::pair(299, 0), {310, 0}, {1, 400}, {310, 400}}) {
        int number = player.GetSessionNumber();
        Frame::Leave();
        auto back = std::to_string(game.Get<GlobalController>()->GetMinimizationAppTime() + seconds + sinceReturn);
        server->Answer("time.getServerTime", R"([["time", "setServerTime", {"serverTime": )" + back + "}]]");
        Frame::Return();
        Clock::Skip(float(sinceReturn));
        Cut();
        UntilConnected();
        EXPECT_EQ(player.GetSessionNumber(), number + (seconds > 300)) << seconds << " " << sinceReturn;
    }
}

}
