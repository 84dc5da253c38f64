#include "client/socialplatforms/social_platforms_handler.h"
#include <gtest/gtest.h>
#include "client/common/profile/player_data.h"
#include "client/common/profile/profile_controller.h"
#include "client/common/profile/profile_data.h"
#include "engine/outside/recorder.h"
#include "framework/config/config.h"
#include "tests/support/fresh_core.h"

namespace Kestrova::Client {
namespace {

class SocialPlatformsHandlerTest : public testing::Test {
protected:
    struct Started : FreshCore {
        Started() { Start<SocialPlatformsHandler>(); }
    };

    void SetUp() override {
        profiles.profileData = New<ProfileData>();
        profiles.profileData->userStatistic = New<UserStatisticInfoFixed>();
        handler.OnLogin.Add([this](bool isSignedIn) { heard += isSignedIn ? "in " : "out "; });
        Recorder::TakeNotes();
    }

    std::string After(std::function<void()> action) {
        action();
        std::string notes = std::exchange(heard, "");
        for (auto& note : Recorder::TakeNotes()) notes += note.substr(note.find(": ") + 2) + ", ";
        return notes;
    }
    std::string Update(const char* statistic, int value) {
        profiles.profileData->userStatistic->userStatistic.Set(statistic, value);
        return After([&] { profiles.OnUpdateProfile(); });
    }
    bool HasAgreed() { return profiles.playerData->activeSocialList.Contains(SocialType::PlayService); }

    std::string heard;
    Started game;
    SocialPlatformsHandler& handler = *game.Get<SocialPlatformsHandler>();
    ProfileController& profiles = *game.Get<ProfileController>();
};

}

TEST_F(SocialPlatformsHandlerTest, SignsInOnlyWhoAgreed) {
    game.Get<Config>()->GameSettings->androidTarget = AndroidTarget::Amazon;
    EXPECT_EQ(After([&] { handler.Init(); }), "") << "another store";
    game.Get<Config>()->GameSettings->androidTarget = AndroidTarget::GooglePlay;
    EXPECT_EQ(After([&] { handler.Init(); }), "out activate, ");
    EXPECT_EQ(After([&] { handler.Init(); }), "activate, ") << "once";

    profiles.AddSocialType(SocialType::PlayService);
    EXPECT_EQ(After([&] { handler.Authenticate(); }), "out sign in, ");
    EXPECT_FALSE(HasAgreed()) << "the next start doesn't try again";
    PlatformGames::acceptsPlayer = true;
    EXPECT_EQ(After([&] { handler.Authenticate(); }), "in sign in, ");
    EXPECT_TRUE(handler.IsLogin());
}

TEST_F(SocialPlatformsHandlerTest, ReportsPointsAndWholeAchievements) {
    profiles.profileData->battlePoints = 10;
    EXPECT_EQ(Update("AchievementWinAxis", 1000), "");
    PlatformGames::acceptsPlayer = true;
    handler.Authenticate();
    After([] {});
    EXPECT_EQ(Update("AchievementWinAxis", 999), "") << "points of an earlier time are not sent later";
    EXPECT_EQ(Update("AchievementWinAxis", 1000), "achievement winaxis 100, ");
    EXPECT_EQ(Update("AchievementWinAxis", 1001), "");
    EXPECT_EQ(Update("SomethingNew", 5), "");
    profiles.profileData->battlePoints = 20;
    EXPECT_EQ(Update("SomethingNew", 6), "score 20 on battle_points, ");
    EXPECT_EQ(After([&] { handler.ReportAchievementProgress("50winsinseries", [](bool) {}); }),
              "achievement 50winsinseries 2, ");
    EXPECT_EQ(After([&] { handler.ShowLeaderboard(); }), "shows the leaderboard battle_points, ");
}

}
