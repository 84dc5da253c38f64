#include "client/common/global_controller.h"
#include "client/common/profile/player_data.h"
#include "client/common/profile/profile_data.h"
#include "client/deck/cards/card_visualizer.h"
#include "client/mainmenu/horizontal_scroll_snap.h"
#include "client/mainmenu/main_menu_restore_controller.h"
#include "client/mainmenu/profile/metric_fild.h"
#include "client/mainmenu/profile/player_profile_content.h"
#include "client/mainmenu/profile/player_profile_controller.h"
#include "client/mainmenu/profile/player_profile_window.h"
#include "engine/time/clock.h"
#include "engine/ui/image.h"
#include "engine/ui/scroll_view.h"
#include "engine/ui/text.h"
#include "tests/client/mainmenu/menu_test.h"

namespace Kestrova::Client {

class PlayerProfileTest : public MenuTest {
protected:
    PlayerProfileWindow& window = *FindFirst<PlayerProfileWindow>();
    PlayerProfileContent& view = *window.pnlPlayerProfileContent;

    // Those that are seen, with their levels: "Lvl. 3"
    std::string Cards() {
        std::string levels;
        for (auto* card : view.cardParent->GetAllBelow<CardVisualizer>()) levels += card->cardLevelText->text + ",";
        return levels;
    }
};

TEST_F(PlayerProfileTest, ShowsThePlayerHimselfAtOnce) {
    server.TakeRequests();
    window.Show(profile->profileData->serverUserId);
    EXPECT_TRUE(window.isShowing);
    EXPECT_EQ(Asked("getPlayerUserDataByUserId"), 0);
    EXPECT_EQ(view.playerName->text, "Sparrow");
    EXPECT_EQ(view.arenaName1->text + ", " + view.arenaName2->text, "Arena 2, Pine Forest");
    EXPECT_EQ(view.playerRankName->text, "Rank 2");
    EXPECT_EQ(view.statsParams[0]->decription->text, "8");
    EXPECT_EQ(view.statsParams[1]->decription->text, "Rookies");
    EXPECT_TRUE(view.cardGeneralParent->IsActive());
    EXPECT_FALSE(view.rectBestAchievedPnl->IsActive());

    auto row = New<PlayerUserData>();  // from a list, which knows less of him
    row->userId = profile->profileData->serverUserId;
    window.Show(row);
    EXPECT_EQ(view.playerName->text, "Sparrow");

    profile->playerData->completedStepBattleTutorial = 1;
    profile->profileData->userStatistic->favoriteCardInfo.Clear();
    window.Show();
    EXPECT_EQ(view.playerRankName->text, "Rank 1");
    EXPECT_EQ(view.statsParams[1]->decription->text, "???");

    auto champion = New<PlayerUserData>();
    champion->arenaKey = "arena_44";  // which has been built since this player came
    window.Show(champion);
    EXPECT_EQ(view.arenaName1->text + ", " + view.arenaName2->text, "Arena 44, New Ground");
}

TEST_F(PlayerProfileTest, TheOpenPageFollowsThePlayer) {
    EnterClan();
    window.Show();
    auto& page = *FindFirst<PlayerProfileController>()->pnlPlayerProfileContent;
    page.pnlContentScrollRect->SetPosition({0, 0.5f});
    Call(R"(["profile", "UpdateProfileDataSuccess", {"playerName": "Swallow", "battlePoints": 321}])");
    for (auto* place : {&page, &view})
        EXPECT_EQ(place->playerName->text + " " + place->battlePointsText->text, "Swallow 321");
    EXPECT_FLOAT_EQ(page.pnlContentScrollRect->Position().y, 0.5f);
    Call(R"(["profile", "SetRank", {"rank": 3, "userStatistic": {"userStatistic": {"Victory": 9}}}])");
    for (auto* place : {&page, &view}) EXPECT_EQ(place->statsParams[0]->decription->text, "9");

    auto own = profile->profileData->clan->membersData.First();
    EXPECT_EQ(own->playerName, "Swallow") << "as his clan lists him";
    Call(R"(["profile", "ChangePlayerNameMode", {"playerNameMode": {"goldModeEndTime": "@now+1d"}}])");
    EXPECT_TRUE(profile->IsGoldPlayerName(own->playerNameMode));
    EXPECT_EQ(page.playerName->color, window.NameColor(own->playerNameMode));
}

TEST_F(PlayerProfileTest, HeReadsOnWhereHeIsWhenTheLineIsBack) {
    auto open = [&](PanelScreenType screen) {
        FindFirst<HorizontalScrollSnap>()->MoveToScreen(int(screen));
        game.Pass(1);
    };
    open(PanelScreenType::Player);
    window.Show();
    std::array views = {&view, FindFirst<PlayerProfileController>()->pnlPlayerProfileContent.Get()};
    for (auto* one : views) one->pnlContentScrollRect->SetPosition({0, 0.5f});
    FindFirst<MainMenuRestoreController>()->ShowNewProfile();
    for (auto* one : views) EXPECT_FLOAT_EQ(one->pnlContentScrollRect->Position().y, 0.5f);
    open(PanelScreenType::Battle);
    open(PanelScreenType::Player);
    EXPECT_FLOAT_EQ(views[1]->pnlContentScrollRect->Position().y, 1) << "he begins anew";
}

TEST_F(PlayerProfileTest, OfSeveralWhoWereAskedForTheLastIsShown) {
    window.Show(String("player-7"));
    window.Show(String("player-8"));
    ASSERT_TRUE(game.Await([&] { return window.isShowing; }));
    game.Frames(10);
    EXPECT_EQ(view.playerId->text, "player-8");
    EXPECT_TRUE(view.rectBestAchievedPnl->IsActive());
    window.Hide();

    window.Show(String("nobody"));
    server.Await("profile.getPlayerUserDataByUserId", 3);
    game.Frames(10);
    EXPECT_FALSE(window.isShowing);
    window.Show();
    EXPECT_EQ(view.Get<GroupFader>()->opacity, 1) << "although nobody's profile was hidden";
}

TEST_F(PlayerProfileTest, ADeckWithoutACommanderLeavesHisPlaceFree) {
    auto player = New<PlayerUserData>(*profile->profileData);
    player->userId = "player-7";
    player->cardInHand = {{CardInfo::CardType::DeployRookie, 0}, {CardInfo::CardType::DeploySniper, 4}};
    window.Show(player);
    EXPECT_FALSE(view.cardGeneralParent->IsActive());
    EXPECT_EQ(Cards(), "Lvl. 1,Lvl. 5,");
}

TEST_F(PlayerProfileTest, ASeasonThatHasEndedIsNotAskedAboutAtNetworkSpeed) {
    server.Answer("profile.getArenaChallengeTime",
                  R"([["profile", "GetArenaChallengeTime", {"arenasChallengeTime": 1699996400000}]])");
    auto& page = *FindFirst<PlayerProfileController>();
    double begin = Clock::RealTime();
    page.PreOpen();
    int asked = 0;
    for (int i = 0; i < 30; ++i) {
        game.Pass(0.1f);
        asked += Asked("getArenaChallengeTime");
    }
    EXPECT_GE(asked, 3);
    EXPECT_LE(asked, 2 * (Clock::RealTime() - begin)) << "about once a second";
}

}
