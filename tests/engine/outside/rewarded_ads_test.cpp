#include "engine/outside/rewarded_ads.h"
#include "engine/ui/button.h"
#include "engine/ui/text.h"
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
        RewardedAds::hasAds = RewardedAds::areShown = true;
        SceneTest::TearDown();
    }
    // Watches one for so long and closes it.
    std::string Watch(float seconds) {
        RewardedAds::Load("video");
        RewardedAds::Show("video", "chest");
        EXPECT_FALSE(RewardedAds::IsReady("video"));
        Run(int(seconds * 10));
        if (auto* cross = FindByPath("Advertisement/Close")) cross->Get<Button>()->Click();
        Run(2);
        return std::exchange(heard, "");
    }
    std::string heard;
};

}

TEST_F(RewardedAdsTest, WhoeverWatchesToTheEndIsRewarded) {
    EXPECT_EQ(Watch(5.5f), "loaded rewarded hidden ");
    EXPECT_EQ(Watch(4), "loaded hidden ");
    RewardedAds::areShown = false;
    EXPECT_EQ(Watch(5.5f), "loaded not shown ");
    RewardedAds::hasAds = false;
    EXPECT_EQ(Watch(5.5f), "not loaded not shown ");
}
