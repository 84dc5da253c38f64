#include "base/values/calendar.h"
#include "client/common/global_controller.h"
#include "client/common/profile/player_data.h"
#include "client/common/profile/profile_data.h"
#include "client/mainmenu/crates/open_crate_window.h"
#include "client/mainmenu/horizontal_scroll_snap.h"
#include "client/mainmenu/notices/all_changed_window.h"
#include "client/mainmenu/notices/menu_tutorial_direct_control_window.h"
#include "client/mainmenu/notices/news_banner_window.h"
#include "client/mainmenu/notices/notification_subscriber_window.h"
#include "client/mainmenu/points/points_fly.h"
#include "client/rpc/profile/profile.h"
#include "client/ui/waiting_window.h"
#include "common/data/tutorial.h"
#include "common/data/tutorials.h"
#include "common/data/update_reward.h"
#include "engine/ui/text.h"
#include "tests/client/mainmenu/menu_test.h"

namespace Kestrova::Client {

struct NoticesTest : MenuTest {
    template <class T> T& The() { return *FindFirst<T>(); }
    bool IsSeen(const char* banner) { return profile->GetNewsBannerList()[banner]->isShown; }
};

TEST_F(NoticesTest, NewsLeadWhereTheyApply) {
    auto& news = The<NewsBannerWindow>();
    auto& pager = The<HorizontalScrollSnap>();
    news.Show("nobody knows it");
    EXPECT_FALSE(news.isShowing);
    for (auto& [id, screen] : {std::pair{"Rates", 2}, {"Emoji", 0}, {"PowerCards", 0}}) {
        pager.FixPosScreen(3);
        news.Show(id);
        EXPECT_TRUE(news.isShowing);
        CallByName(news, "OnConfirmClick");
        game.Frames(60);
        EXPECT_EQ(pager.CurrentScreen(), screen);
        EXPECT_TRUE(IsSeen(id));
    }
    EXPECT_EQ(game.Get<GlobalController>()->innerTab.Get(PanelScreenType::Battle), 1) << "he finds the events again";
    news.Show("Alps");
    news.Hide();
    EXPECT_TRUE(IsSeen("Alps"));
}

TEST_F(NoticesTest, NotificationsAreOfferedOnFourDaysAtMost) {
    auto& window = The<NotificationSubscriberWindow>();
    auto& asked = *profile->playerData->notificationSubscriberData;
    auto isAsked = [&](int battles) {
        profile->playerData->battleNumber = battles;
        window.OnFreeChestsOpened();
        bool isShowing = window.isShowing;
        window.Hide();
        return isShowing;
    };
    auto isAskedFor = [&](ChestType type) {
        auto slot = New<ChestSlot>();
        slot->chestType = type;
        game.Get<Profile>()->OnChargeChest(slot);
        bool isShowing = window.isShowing;
        window.Hide();
        return isShowing;
    };
    int days = 1;  // the first has begun
    EXPECT_FALSE(isAsked(4));
    for (; isAsked(5); ++days) {
        EXPECT_FALSE(isAsked(5)) << "once a day";
        EXPECT_FALSE(isAskedFor(ChestType::Soldier));
        EXPECT_TRUE(isAskedFor(ChestType::Superior));
        game.time.now = game.time.now + Calendar::Day;
        window.CheckAndResetState();
    }
    EXPECT_EQ(days, 5);
    EXPECT_FALSE(asked.shouldAsk);
}

TEST_F(NoticesTest, AYesEndsTheAsking) {
    auto& window = The<NotificationSubscriberWindow>();
    profile->playerData->battleNumber = 5;
    window.OnFreeChestsOpened();
    CallByName(window, "OnAcceptBtnClick");
    EXPECT_FALSE(window.isShowing);
    EXPECT_TRUE(profile->GetIsNotificationsEnabled());
    game.time.now = game.time.now + Calendar::Day;
    window.CheckAndResetState();
    window.OnFreeChestsOpened();
    EXPECT_FALSE(window.isShowing);
}

TEST_F(NoticesTest, ALessonIsOfferedAndThenPaid) {
    auto& window = The<MenuTutorialDirectControlWindow>();
    auto& tutorials = *profile->profileData->tutorialProfile;
    using enum TutorialInfo::TutorialState;
    for (auto& [state, buttons] : {std::pair{ShowDontPlay, "Attack"}, {Hide, ""}, {Played, "Claim"}}) {
        tutorials.ChangeTutorialState("DirectControl", state);
        window.Show();
        EXPECT_EQ((FindByName("Attack") ? "Attack" : "") + std::string(FindByName("Claim") ? "Claim" : ""), buttons);
        if (state != Played) window.WindowBehaviour::Hide();
    }
    int ammo = profile->profileData->ammo;
    server.Answer("profile.getTutorialDirectControlReward",
                  R"([["profile", "ReceiveRewardTutorialDirectControl", {"rewardAmmo": 150}]])");
    CallByName(window, "ClaimReward");
    EXPECT_TRUE(The<WaitingWindow>().isShowing);
    EXPECT_TRUE(game.Await([&] { return !The<WaitingWindow>().isShowing; }));
    EXPECT_EQ(profile->profileData->ammo, ammo + 150);
    game.Pass(2);
    EXPECT_FALSE(window.isShowing);
}

TEST_F(NoticesTest, AnUpdateBringsItsReward) {
    auto& window = The<AllChangedWindow>();
    auto& waiting = The<WaitingWindow>();
    auto& reward = *profile->profileData->rewardForUpdateProfile;
    reward.idUpdate = "first_steps";
    reward.rewardReceived = false;
    int dogTags = profile->profileData->dogTags;
    window.Show();
    EXPECT_EQ(FindByName("DogtagsCountText")->Get<Text>()->text, "20");
    EXPECT_FALSE(FindByName("ChestIcon"));
    server.Answer("profile.tryGetRewardForUpdate",
                  R"([["profile", "GetRewardForUpdate", {"dogTags": 20, "chestType": "None"}]])");
    CallByName(window, "ConfirmClk");
    EXPECT_TRUE(waiting.isShowing && !window.isShowing);
    EXPECT_TRUE(game.Await([&] { return !waiting.isShowing; }));
    EXPECT_EQ(profile->profileData->dogTags, dogTags + 20);
    EXPECT_TRUE(reward.rewardReceived);
}

}
