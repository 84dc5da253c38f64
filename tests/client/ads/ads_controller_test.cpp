#include "client/ads/ads_controller.h"
#include <cmath>
#include "client/mainmenu/chests/menu_chest_controller.h"
#include "client/rpc/profile/account.h"
#include "client/rpc/profile/profile.h"
#include "client/ui/waiting_window.h"
#include "engine/frame/frame.h"
#include "engine/outside/recorder.h"
#include "engine/outside/rewarded_ads.h"
#include "engine/time/clock.h"
#include "tests/client/mainmenu/menu_test.h"

namespace Kestrova::Client {

using Result = AdsController::AdsShowResult;

struct AdsControllerTest : MenuTest {
    AdsController* ads = FindFirst<AdsController>();

    struct Asker {
        void Hear(Result result, int slot) { heard += Format("{0} {1} ", result, slot); }
        void HearPlain(Result result) { heard += Format("{0} ", result); }
        static inline std::string heard;
    };
    Asker asker;

    ~AdsControllerTest() override { Asker::heard.clear(); }
    bool Show(int slot = 2) {
        bool isShown = ads->ShowAdSpeedUp({&asker, &Asker::Hear}, slot);
        game.Frames(2);
        return isShown;
    }
    void Close() {
        game.Tap(*FindByPath("Advertisement/Close"));
        game.Frames(20);
    }
    std::string Heard() { return std::exchange(Asker::heard, ""); }
    bool IsWaiting() { return FindFirst<WaitingWindow>()->isShowing; }
    int Count(const char* placement) { return profile->GetAdsCount(placement); }
};

TEST_F(AdsControllerTest, OnlyWhoWatchesToTheEndIsRewarded) {
    Reported();
    ASSERT_TRUE(Show());
    EXPECT_TRUE(IsWaiting());
    EXPECT_EQ(Reported(), Lines({"ad_view to_open_chect begin"}));
    game.Pass(5.1f);
    Close();
    EXPECT_EQ(Heard(), "Finished 2 ");
    EXPECT_EQ(Reported(), Lines({"ad_view to_open_chect finished", "rv_finish speedUpChest"}));
    EXPECT_EQ(Count("rv_chest_boost_time"), 1);

    ASSERT_TRUE(Show()) << "the next one is loaded";
    game.Pass(2);
    Close();
    EXPECT_EQ(Heard(), "");
    EXPECT_FALSE(IsWaiting());
    EXPECT_EQ(Count("rv_chest_boost_time"), 1);

    RewardedAds::areShown = false;
    ASSERT_TRUE(Show());
    EXPECT_EQ(Heard(), "");
    EXPECT_FALSE(IsWaiting());
}

TEST_F(AdsControllerTest, WhoeverIsBackInTheGameWaitsNoLonger) {
    ASSERT_TRUE(Show());
    Frame::Leave();
    EXPECT_TRUE(IsWaiting());
    Frame::Return();
    EXPECT_FALSE(IsWaiting()) << "whatever the service says";
    EXPECT_FALSE(ads->ShowAdSwapCards({&asker, &Asker::HearPlain}));
    game.Pass(5.1f);
    Close();
    EXPECT_EQ(Heard(), "Finished 2 ") << "it is still for the chest";
}

TEST_F(AdsControllerTest, WhileThereIsNoneItTriesAgainMoreAndMoreRarely) {
    RewardedAds::hasAds = false;
    ASSERT_TRUE(Show());
    Close();
    game.TakeLog();
    EXPECT_FALSE(Show());
    EXPECT_NE(game.TakeLog().find("[ShowAdSpeedUp] Warning! Video id=speedUpChest not ready!"), std::string::npos);
    EXPECT_EQ(Message(), "ads_unavailable");
    EXPECT_FALSE(IsWaiting());

    Recorder::TakeNotes();
    std::string waits;
    for (double last = Clock::Time(), end = last + 150; last < end;) {
        game.Frames(1, 0.1f);
        for (auto& note : Recorder::TakeNotes())
            if (note.starts_with("rewarded ads: load"))
                waits += std::to_string(std::lround(Clock::Time() - std::exchange(last, Clock::Time()))) + " ";
    }
    EXPECT_EQ(waits, "2 4 8 16 32 64 64 ");
}

TEST_F(AdsControllerTest, AClaimThatWasLostIsMadeAgainWhenTheLineIsBack) {
    auto& calls = *game.Get<Profile>();
    auto restore = [&] { calls.OnSetRestoreMainMenuData(New<SetRestoreMainMenuDataArgs>()); };
    ASSERT_TRUE(ads->ShowAdSwapCards({&asker, &Asker::HearPlain}));
    game.Pass(5.1f);
    Close();
    ads->SetAdsRewardGetRepeat();
    EXPECT_EQ(Heard(), "Finished ");
    restore();
    EXPECT_EQ(Heard(), "") << "it has arrived";

    ads->SetAdsRewardGetRepeat();
    restore();  // what the server has told before it heard of the claim
    game.Get<ClientRpcController>()->OnLogged("");
    restore();
    EXPECT_EQ(Heard(), "Finished ") << "the line was dead, and nobody knew";

    LoseLine();
    ads->SetAdsRewardGetRepeat();
    game.Get<ClientRpcController>()->OnLogged("");
    Reported();
    restore();
    EXPECT_EQ(Heard(), "Finished ");
    EXPECT_EQ(Reported(), Lines());
    EXPECT_EQ(Count("rv_shop_refresh_daily_offer"), 3);
}

TEST_F(AdsControllerTest, AChangeOfSceneForgetsWhoAsked) {
    FindFirst<MenuChestController>()->SpeedUpClick(0);
    game.Frames(5);
    Enter();
    EXPECT_FALSE(IsWaiting());
    Asked("");
    RewardedAds::onRewarded("video", "reward", 1);
    EXPECT_EQ(Asked("speedUpOpeningChest"), 0);

    ads = FindFirst<AdsController>();
    EXPECT_TRUE(Show());
    game.Pass(5.1f);
    Close();
    EXPECT_EQ(Heard(), "Finished 2 ");
}

}
