#include "client/arena/controllers/arena_loader.h"
#include "client/arena/controllers/player_controller.h"
#include "client/common/global_controller.h"
#include "client/common/profile/player_data.h"
#include "client/mainmenu/menu_battles.h"
#include "client/mainmenu/search_match_controller.h"
#include "client/mainmenu/search_match_screen.h"
#include "client/rpc/cheater/arguments.h"
#include "client/rpc/profile/friendly_battle.h"
#include "client/tutorial/tutorial_hand.h"
#include "client/tutorial/tutorial_panel.h"
#include "common/data/reward.h"
#include "common/triggers/trigger_system.h"
#include "engine/frame/frame.h"
#include "engine/input/fingers.h"
#include "engine/ui/button.h"
#include "framework/rpc/time.h"
#include "tests/client/mainmenu/menu_test.h"
#include "tests/support/session_test.h"

namespace Kestrova::Client {

struct MenuBattlesTest : MenuTest {
    MenuBattles* battles = FindFirst<MenuBattles>();

    bool IsSeeking() { return FindFirst<SearchMatchScreen>()->isShowing; }
};

TEST_F(SessionTest, PlayLeadsIntoTheBattleThatTheServerFinds) {
    PlayAs("regular");
    FindFirst<MenuBattles>()->Play();
    EXPECT_TRUE(FindFirst<SearchMatchScreen>()->isShowing);
    Await("matchFinder.findMatch");
    Pass(2);
    EXPECT_EQ(Scenes::ActiveName(), "main_menu");
    Pass(4);
    Until([] { return Scenes::ActiveName() == "arena"; });
    EXPECT_EQ(ArenaLoader::arenaName, game.Get<ProfileController>()->profileData->arenaKey);
    auto& kind = game.Get<ProfileController>()->playerData->typeLastBattle;
    EXPECT_EQ(kind, BattleType::MainBattle);

    Scenes::Load("main_menu");
    Pass(1);
    FindFirst<SearchMatchController>()->FindMatchTreasureBattle();
    EXPECT_TRUE(game.Await([] { return Scenes::ActiveName() == "arena"; }));
    EXPECT_EQ(kind, BattleType::MainBattle) << "he has returned to the match that he left";
}

// He is led back into it, and what he loses counts.
TEST_F(SessionTest, AFriendsBattleIsNoWayOutOfAMatchThatThePlayerHasLeft) {
    PlayAs("veteran");
    auto& rpc = *game.Get<ClientRpcController>();
    auto enter = [this](const char* scene) {
        Pass(6);
        Until([=] { return Scenes::ActiveName() == scene; });
        Pass(1);
    };
    FindFirst<MenuBattles>()->Play();
    Await("matchFinder.findMatch");
    enter("arena");
    FindFirst<PlayerController>()->MoveToMenuScene();
    enter("main_menu");
    FindFirst<SearchMatchController>()->OfferFriendlyMatch();
    rpc.Send("profile", "offerFriendlyBattle", New<OfferFriendlyBattleArgs>("player-2", "Friend"));
    Await("profile.offerFriendlyBattle");
    server->Pass(5);
    enter("arena");
    auto& player = game.Get<ProfileController>()->profileData;
    int trophies = player->battlePoints;
    rpc.Send("cheater", "cheaterLose", New<CheaterLoseArgs>(""));
    Pass(3);
    Until([&] { return player->battlePoints < trophies; });
}

TEST_F(MenuBattlesTest, ASearchEndsOnceHoweverThePlayerLeavesIt) {
    std::pair<const char*, std::function<void()>> ways[] = {
        {"button", [&] { game.Tap(*FindByName("CancelBtn")); }},
        {"back key", [&] { FindFirst<SearchMatchScreen>()->Hide(); }},
        {"home key", [&] { Frame::Leave(), Frame::Return(); }}};
    for (auto& [name, leave] : ways) {
        SCOPED_TRACE(name);
        battles->Play();
        game.Frames(20);
        Asked("");
        leave();
        game.Frames(20);
        EXPECT_FALSE(IsSeeking());
        ASSERT_TRUE(game.Await([&] { return server.Await("matchFinder.closeSearchMatch", 1, 0); }));
        EXPECT_EQ(Asked("closeSearchMatch"), 1);
    }
    game.Pass(10);
    EXPECT_EQ(Scenes::ActiveName(), "main_menu") << "nobody is found any more";
}

// He waits behind a cover, for a minute at most.
TEST_F(MenuBattlesTest, ASearchWithoutAScreenEndsWhenThePlayerWantsIt) {
    server.Answer("matchFinder.findMatchRaidBattle", "[]");
    auto isWaiting = [] { return FindFirst<WaitingWindow>()->isShowing; };
    auto& search = *FindFirst<SearchMatchController>();
    const std::function<void()> ways[] = {
        [] { Fingers::Take({.kind = WindowEvent::KeyDown, .key = WindowEvent::Escape}); },
        [] { Frame::Leave(), Frame::Return(); }, [this] { game.Pass(31); }};  // on a phone without a back key
    for (auto& end : ways) {
        search.CoverSearch();
        search.FindMatchRaidBattle();
        game.Pass(30);
        EXPECT_TRUE(isWaiting());
        Asked("");
        end();
        game.Frames(1);
        Fingers::Take({.kind = WindowEvent::KeyUp, .key = WindowEvent::Escape});
        EXPECT_FALSE(isWaiting());
        EXPECT_EQ(Asked("closeSearchMatch"), 1);
    }
}

TEST_F(MenuBattlesTest, ADeckThatIsNotFullStaysInTheMenu) {
    auto play = [this](CardInfo::Nation nation) {
        profile->profileData->currentNation = nation;
        auto deck = profile->GetCurrentDeck();
        deck.RemoveAt(deck.Count() - 1);
        battles->Play();
        EXPECT_FALSE(IsSeeking());
    };
    play(CardInfo::Nation::USA);
    game.Pass(1);
    auto& guide = *FindFirst<TutorialPanel>();
    EXPECT_TRUE(guide.isShowing);
    game.Tap(*guide.hand->pointer);
    EXPECT_FALSE(guide.isShowing);
    play(CardInfo::Nation::Germany);
    EXPECT_EQ(Message(), "not_enougth_card_to_play");
    auto missing = std::to_string(game.Get<GlobalController>()->maxSlots - profile->GetCurrentDeck().Count());
    EXPECT_TRUE(message->descriptionText->Get<Text>()->text.Contains(missing));
}

TEST_F(MenuBattlesTest, WhoeverHasAllRewardsOfTheDayIsAskedOnce) {
    auto& rewards = *profile->profileData->playerRewardCount;
    int64_t today = game.Get<Time>()->Timestamp() * 1000;
    rewards = PlayerRewardCount(20, today);
    battles->Play();
    EXPECT_EQ(Message(), "no_reward");
    Press("ButtonRightClk");
    EXPECT_FALSE(IsSeeking());
    battles->Play();
    EXPECT_TRUE(IsSeeking());
    FindFirst<SearchMatchScreen>()->Hide();

    rewards = PlayerRewardCount(20, today - 86'400'000);
    battles->Play();
    EXPECT_TRUE(IsSeeking());
    EXPECT_EQ(rewards.rewardCount, 0);
}

// The server finds it without having been asked by this player, who then plays from the other side.
TEST_F(MenuBattlesTest, AFriendsBattleMayComeWithoutASearch) {
    FindFirst<SearchMatchController>()->AcceptFriendlyBattle();
    game.Get<MatchFinder>()->OnMatchStarted("arena_3", 1, false);
    EXPECT_EQ(ArenaLoader::arenaName, "arena_3");
    EXPECT_EQ(ArenaLoader::arenaSide, BattleInfo::ArenaSide::Back);
    EXPECT_EQ(profile->playerData->typeLastBattle, BattleType::FriendlyBattle);
    EXPECT_LT(profile->GetSearchMatchTime(), 60) << "measured from the menu's start";
}

TEST_F(MenuBattlesTest, AFriendsBattleIsEnteredWithoutAClan) {
    profile->SetTypeLastBattle(int(BattleType::ClanBattle));  // he has left it since
    FindFirst<SearchMatchController>()->JoinFriendBattle("anna");
    game.Get<MatchFinder>()->OnMatchStarted("arena_3", 1, false);
    game.Frames(2);
    EXPECT_NE(Scenes::ActiveName(), "main_menu");
}

TEST_F(MenuBattlesTest, EachStageOfTheEventHasItsArena) {
    std::string arenas;
    for (int stage = 0; stage <= 8; ++stage) arenas += MenuBattles::GetArenaByStage(stage).Text().substr(6);
    EXPECT_EQ(arenas, "132413241");
}

}
