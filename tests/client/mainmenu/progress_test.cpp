#include "base/values/calendar.h"
#include "client/common/profile/profile_data.h"
#include "client/deck/upgrade_window.h"
#include "client/mainmenu/crates/open_crate_window.h"
#include "client/mainmenu/menu_notices.h"
#include "client/mainmenu/points/points_fly.h"
#include "client/mainmenu/progress/level_up_window.h"
#include "client/mainmenu/progress/lost_reward_wnd.h"
#include "client/mainmenu/progress/season_reward_window.h"
#include "client/mainmenu/road/battle_points_details_window.h"
#include "client/ui/lock_panel.h"
#include "client/ui/waiting_window.h"
#include "common/data/arenas_challenge.h"
#include "common/data/event.h"
#include "engine/ui/text.h"
#include "tests/client/mainmenu/menu_test.h"

namespace Kestrova::Client {

struct ProgressTest : MenuTest {
    LevelUpWindow* levelUp = FindFirst<LevelUpWindow>();
    BattlePointsDetailsWindow* details = FindFirst<BattlePointsDetailsWindow>();
    WaitingWindow* waiting = FindFirst<WaitingWindow>();
};

TEST_F(ProgressTest, ALevelShowsWhatHasGrownAndWhatItOpens) {
    struct { int level; bool hasTournament, opensSomething; } cases[] = {
        {1, false, false}, {2, false, false}, {4, false, true}, {6, false, false}, {7, true, true}};
    for (auto& c : cases) {
        profile->OnLevelUp(c.level);
        game.Pass(1.5f);
        EXPECT_EQ(levelUp->level->text, std::to_string(c.level + 1));
        EXPECT_EQ(levelUp->tournament->object->IsActive(), c.hasTournament) << c.level;
        levelUp->Close();
        EXPECT_EQ(details->isShowing, c.opensSomething) << c.level;
        game.Pass(1);
        details->ConfirmClk();
        game.Pass(1.5f);
    }
}

TEST_F(ProgressTest, AValueCountsUpToItsNewOne) {
    auto& metric = *levelUp->baseMetrics[0];
    levelUp->Show(1);
    std::string seen;
    metric.ShowWithDelay(0.2f, 100, 110);
    for (int i = 0; i < 8; ++i) {
        game.Pass(0.1f);
        if (metric.content->IsActive()) seen += metric.description->text.Text() + " ";
    }
    EXPECT_EQ(seen, "100 100 102.5 105 110 110 ");
    EXPECT_EQ(metric.addText->text, "+10");
    metric.ShowWithDelay(0, 0, 0);
    EXPECT_FALSE(metric.object->IsActive());
}

TEST_F(ProgressTest, ALevelWaitsUntilTheUpgradeHasBeenSeen) {
    FindFirst<UpgradeWindow>()->isShowing = true;
    profile->OnLevelUp(3);
    profile->OnLevelUp(4);
    EXPECT_FALSE(levelUp->isShowing);
    FindFirst<PointsFly>()->OnCompletePointsFlight();
    EXPECT_EQ(levelUp->level->text, "5");
    levelUp->Hide();
    FindFirst<PointsFly>()->OnCompletePointsFlight();
    EXPECT_FALSE(levelUp->isShowing);

    profile->OnLevelUp(5);
    auto cover = FindFirst<LockPanel>()->Hold();
    game.Frames(2);
    game.Tap(*FindByName("LockImg"));
    EXPECT_TRUE(levelUp->isShowing) << "he can't wait";
}

TEST_F(ProgressTest, ASeasonIsNamedAfterThePhonesMonth) {
    auto& window = *FindFirst<SeasonRewardWindow>();
    auto december = Calendar::StartOfNextMonth(game.time.now);
    for (auto [second, month] : {std::pair{-0.5, "November"}, {1., "December"}}) {
        game.time.now = december + TimeSpan::FromSeconds(second);
        window.Show(false);
        EXPECT_EQ(window.title->text, Format("Trophy season: {0} 2023", month));
    }
}

TEST_F(ProgressTest, ASeasonEndsOnce) {
    auto& season = *profile->profileData->arenasChallengeProfile;
    auto& window = *FindFirst<SeasonRewardWindow>();
    auto& next = *FindFirst<LostRewardWnd>();
    for (auto* answer : {R"([["profile", "NoSeasonChest"]])",
                         R"([["profile", "OpenSeasonChest", {"lootFromChest": {"ammo": 5}}]])"}) {
        server.Answer("profile.getSeasonChest", answer);
        season.isEndArenasChallenge = true;
        FindFirst<MenuNotices>()->CheckArenasChallenge();
        EXPECT_TRUE(window.isShowing);
        next.Show(3);
        window.Close();
        EXPECT_TRUE(waiting->isShowing && !next.isShowing);
        EXPECT_TRUE(game.Await([&] { return !waiting->isShowing; }));
        EXPECT_FALSE(window.isShowing || season.isEndArenasChallenge) << answer;
        EXPECT_NE(next.isShowing, FindFirst<OpenCrateWindow>()->isShowing) << "the chest comes first";
        next.Hide();
    }
}

TEST_F(ProgressTest, AnEventsLostRewardIsOfferedOnce) {
    auto& window = *FindFirst<LostRewardWnd>();
    auto& event = *profile->profileData->playerEventProfile;
    server.Answer("profile.updateEvent", "[]");
    for (auto* answer : {R"(["profile", "GetRewardChest", {"chestType": "EventRates"}])",
                         R"(["profile", "GetRewardChestUnsuccess", {"chestType": "EventRates"}])"}) {
        server.Answer("profile.getEventLostReward", "[]");
        event.currentStage = 3;
        window.Show(3);
        window.Close();
        Call(R"(["profile", "GetRewardChest", {"chestType": "Free"}])");
        EXPECT_TRUE(waiting->isShowing) << "that was for something else";
        Call(answer);
        EXPECT_FALSE(waiting->isShowing);
        EXPECT_EQ(event.currentStage, 0);
    }
}

}
