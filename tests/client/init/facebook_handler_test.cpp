#include "client/init/facebook_handler.h"
#include <fstream>
#include <gtest/gtest.h>
#include "client/common/analytics/analytics_controller.h"
#include "client/common/analytics/gdpr.h"
#include "client/common/notifications/notification_controller.h"
#include "client/common/profile/player_data.h"
#include "client/common/profile/profile_controller.h"
#include "client/common/services/service_settings.h"
#include "client/rpc/client_rpc_controller.h"
#include "client/rpc/profile/profile.h"
#include "engine/outside/device.h"
#include "engine/outside/facebook.h"
#include "engine/outside/recorder.h"
#include "engine/scenes/scenes.h"
#include "server/game_server.h"
#include "tests/support/fresh_core.h"

namespace Kestrova::Client {
namespace {

// "4711" is the player's Facebook id; the server knows its digest.
constexpr const char* socialId = "b52340b4de4566b804c9880aa0b4af5f";

class FacebookHandlerTest : public testing::Test {
protected:
    struct Started : FreshCore {
        Started() {
            Content("scenes/init", "Nothing");
            Start<FacebookHandler, Profile, NotificationController>();
        }
    };

    void SetUp() override {
        profiles.SetAccessToken("at_first");
        game.Get<Config>()->MainWsRpcClient->url = server.Url();
        handler.OnAuthCallback.Add([this](bool success) { heard += success ? "in " : "failed "; });
        rpc.OnRpcConnected.Add([&](bool isConnected) {
            if (isConnected) rpc.LoginPvpOnServer(profiles.playerData->accessToken);
        });
        rpc.ConnectToServer();
        Until([&] { return rpc.isLogin; });
    }
    void Until(const std::function<bool()>& isSo) { EXPECT_TRUE(game.Await(isSo)); }
    void LogInAgain(int questions) {  // that were asked by then
        rpc.CloseConnection();
        Until([&] { return !rpc.IsOpened(); });
        rpc.ConnectToServer();
        Until([&] { return rpc.isLogin; });
        EXPECT_TRUE(server.Await("playerAuth.replaceAccessToken", questions));
    }
    String Token() { return profiles.playerData->accessToken; }

    Server::GameServer server;
    std::string heard;
    Started game;
    FacebookHandler& handler = *game.Get<FacebookHandler>();
    ClientRpcController& rpc = *game.Get<ClientRpcController>();
    ProfileController& profiles = *game.Get<ProfileController>();
};

}

TEST_F(FacebookHandlerTest, LinksTheAccountAndUnlinksIt) {
    Facebook::answer = "4711";
    handler.LogIn();
    EXPECT_EQ(std::exchange(heard, ""), "in ");
    EXPECT_EQ(Token(), "at_first") << "until the server agrees";
    Until([&] { return Token() != "at_first"; });
    EXPECT_EQ(Token(), "at_" + std::string(socialId));
    EXPECT_EQ(profiles.playerData->socialId, socialId);
    EXPECT_TRUE(server.Await("profile.setFacebookId"));
    EXPECT_TRUE(rpc.isLogin);

    handler.FbStart();
    EXPECT_TRUE(profiles.playerData->activeSocialList.Contains(SocialType::Facebook));
    server.Answer("playerAuth.replaceAccessToken", "[]");  // it gets lost
    handler.LogOut();
    EXPECT_FALSE(handler.IsLoggedIn() || profiles.playerData->activeSocialList.Contains(SocialType::Facebook));
    LogInAgain(3);
    EXPECT_EQ(Token(), "at_" + std::string(socialId)) << "the server knows no other";
    server.Answer("playerAuth.replaceAccessToken", R"([["profile", "ContinueGame", "$newAccessToken"]])");
    LogInAgain(4);
    Until([&] { return Scenes::ActiveName() == "init"; });
    EXPECT_EQ(Token(), "") << "the device begins as a new one";
}

TEST_F(FacebookHandlerTest, AsksAfterEachLoginUntilTheServerHasAnswered) {
    Facebook::answer = "4711";
    server.Answer("playerAuth.replaceAccessToken", "[]");  // it gets lost
    handler.LogIn();
    LogInAgain(2);
    server.Answer("playerAuth.replaceAccessToken", R"([["profile", "ContinueGame", "$newAccessToken"]])");
    LogInAgain(3);
    Until([&] { return Token() == "at_" + std::string(socialId); });
    LogInAgain(3);
    game.Pass(1);
    EXPECT_FALSE(server.Await("playerAuth.replaceAccessToken", 4, 0));
}

TEST_F(FacebookHandlerTest, BeginsAgainWithTheAccountThatIsLinkedAlready) {
    Facebook::answer = "4711";
    server.Answer("playerAuth.replaceAccessToken", R"([["profile", "RestartGame", "at_other"]])");
    handler.LogIn();
    Until([&] { return Scenes::ActiveName() == "init"; });
    EXPECT_EQ(Token(), "at_other");
    Until([&] { return !rpc.IsOpened(); });
}

TEST_F(FacebookHandlerTest, AFailedLogInChangesNothing) {
    Recorder::TakeNotes();
    handler.LogIn();
    EXPECT_EQ(heard, "failed ");
    game.Frames(5);
    EXPECT_EQ(Token(), "at_first");
    EXPECT_FALSE(server.Await("playerAuth.replaceAccessToken", 1, 0));
    auto notes = Recorder::TakeNotes();
    EXPECT_EQ(notes.at(1), "facebook: log in for [\"public_profile\",\"email\"] failed");
    EXPECT_TRUE(notes.at(2).starts_with("attribution: event social_connection {\"social_name\":\"facebook\""));
}

// What would have gone to the services of others can be read, but for what gives access to the account.
TEST_F(FacebookHandlerTest, TheRecordOfOutsideCallsHoldsNoSecret) {
    Facebook::answer = "4711";
    handler.LogIn();
    Until([&] { return Token() != "at_first"; });
    game.Get<AnalyticsController>()->SetUserID("player-1");
    GDPR::Allow();

    std::ifstream file(game.folder + "/outside.log");
    std::string text(std::istreambuf_iterator<char>(file), {});
    for (auto heard : {"attribution: initialise", "attribution: event", "attribution: data protection",
                       "game analytics: event", "app analytics: event", "facebook: log in", "notifications: channel"})
        EXPECT_TRUE(text.find(heard) != std::string::npos) << heard;
    text += game.TakeLog();
    auto& settings = ServiceSettings::Get();
    for (String secret : {Token(), String("at_first"), String(socialId), ThisDevice::Id(), settings.attributionDevKey,
                          settings.attributionApiToken})
        EXPECT_FALSE(secret.IsNullOrEmpty() || text.find(secret) != std::string::npos) << secret;
}

}
