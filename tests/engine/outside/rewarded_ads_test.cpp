#include "engine/outside/rewarded_ads.h"
#include "tests/support/scene_test.h"

using namespace Engine;

namespace {

class RewardedAdsTest : public SceneTest {
protected:
    void SetUp() override {
        SceneTest::SetUp();
        auto hear = [this](auto& event, std::string what) { event.Add([=, this](auto...) { heard += what + " "; }); };
        hear(RewardedAds::onLoaded, "loaded");
        hear(RewardedAds::onLoadFailed, "not loaded");
        hear(RewardedAds::onRewarded, "rewarded");
        hear(RewardedAds::onHidden, "hidden");
        hear(RewardedAds::onDisplayFailed, "not shown");
    }
    void TearDown() override {
        RewardedAds::onLoaded = RewardedAds::onHidden = {};
        RewardedAds::onLoadFailed = RewardedAds::onDisplayFailed = {};
        RewardedAds::onRewarded = {};
        RewardedAds::hasAds = RewardedAds::isWatchedToTheEnd = true;
        SceneTest::TearDown();
    }
    std::string Heard() {
        Run();
        return std::exchange(heard, "");
    }
    std::string heard;
};

}

TEST_F(RewardedAdsTest, EachIsShownOnceAndRewardsWhoeverWatchesItToTheEnd) {
    RewardedAds::Load("video");
    EXPECT_EQ(Heard(), "loaded ");
    RewardedAds::Show("video", "chest");
    EXPECT_FALSE(RewardedAds::IsReady("video"));
    EXPECT_EQ(Heard(), "rewarded hidden ");
    RewardedAds::Show("video", "chest");
    EXPECT_EQ(Heard(), "not shown ");

    RewardedAds::isWatchedToTheEnd = false;
    RewardedAds::Load("video");
    RewardedAds::Show("video", "chest");
    EXPECT_EQ(Heard(), "loaded hidden ");

    RewardedAds::hasAds = false;
    RewardedAds::Load("video");
    EXPECT_EQ(Heard(), "not loaded ");
}
