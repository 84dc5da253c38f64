#include "base/files/safe_file.h"
#include "client/common/profile/player_data.h"
#include "client/common/profile/profile_controller.h"
#include "client/common/profile/profile_data.h"
#include "client/rpc/profile/profile.h"
#include "common/triggers/trigger_system.h"
#include "framework/storage/local_storage.h"
#include "tests/support/logged_in.h"

namespace Kestrova::Client {

// A device on which the game was played before.
class DeviceState : public testing::Test {
protected:
    // The profile service of a new process that finds this text under "data".
    ProfileController& StartWith(const std::string& stored) {
        game.End();
        ReplaceFile(game.folder + "/storage.db", "cloudstorage_data\n" + stored + "\n");
        game.Restart<ProfileController>();
        return *game.Get<ProfileController>();
    }
    FreshCore game;
};

TEST_F(DeviceState, TheTokenOfOlderVersionsIsConvertedOnce) {
    const std::string converted = "at_25f9e794323b453885f5181f1b624d0b";
    const std::string anonymous = "at_12f7a3b0-5d2c-4e0b-9a55-0d4a6e1c2b3f";
    for (auto [token, isMigrated, expected] : {std::tuple<std::string, bool, std::string>
             {"at_123456789", false, converted},
             {"AT_123456789", false, converted},
             {anonymous, false, anonymous},  // begins with digits, but is no Facebook id
             {"at_123456789", true, "at_123456789"}}) {
        PlayerData stored;
        stored.accessToken = token;
        stored.accessTokenFacebookMigrated = isMigrated;
        auto& player = *StartWith(ToJson(stored)).playerData;
        EXPECT_EQ(player.accessToken, expected);
        EXPECT_EQ(player.socialId, expected == converted ? converted.substr(3) : "");
        EXPECT_TRUE(game.Get<Storage>()->Get<PlayerData>("data")->accessTokenFacebookMigrated);
    }
}

TEST_F(DeviceState, WhatCantBeReadIsKeptAside) {
    EXPECT_EQ(StartWith(R"({"accessToken":"at_sec)").playerData->accessToken, "") << "half a token opens no account";
    std::string broken = R"({"accessToken":"at_secret")";
    game.TakeLog();
    EXPECT_EQ(StartWith(broken).playerData->accessToken, "at_secret");
    EXPECT_EQ(game.Get<Storage>()->GetSerialized("data_unreadable"), broken);
    auto log = game.TakeLog();
    EXPECT_NE(log.find("error: "), std::string::npos);
    EXPECT_EQ(log.find("at_secret"), std::string::npos);
}

TEST_F(DeviceState, AnotherVersionsNamesCostNoAccount) {
    auto& player = *StartWith(R"({"accessToken":"at_one","typeLastBattle":"BattleOfOld","strick":4,)"
                              R"("activeSocialList":["Pigeons","Facebook"],"mailStateList":{"1":"burnt","2":"read"}})")
                        .playerData;
    EXPECT_EQ(player.accessToken, "at_one");
    EXPECT_EQ(player.typeLastBattle, PlayerData().typeLastBattle);
    EXPECT_EQ(ToJson(player.activeSocialList) + ToJson(player.mailStateList), R"(["Facebook"]{"2":"read"})");
    EXPECT_EQ(player.strick, 4);
}

TEST_F(DeviceState, WhoeverLeftTheFirstVersionsUnnamedBeginsAgain) {
    for (auto [flags, isNew] : {std::pair{R"("is_name_player_end":true)", false}, {R"("is_name_player_end":false)", true},
                                {R"("is_name_player_end":false,"is_arena_fogofwar_button_start":false)", false}}) {
        game.End();
        ReplaceFile(LocalStorage::Path(), std::string(R"(cloudstorage_data
{"accessToken":"at_one"}
cloudstorage_triggers
{"state":{"boolValues":{"is_completed_step_0":true,)") + flags + "}}}\n");
        game.Restart<ProfileController>();
        auto& profile = *game.Get<ProfileController>();
        profile.CheckTriggers();
        const char* line = "[ProfileController][CheckTriggers] Add blocks to db";
        EXPECT_NE(game.TakeLog().find(line), std::string::npos);
        profile.CheckTriggers();  // as with each later start of this run
        EXPECT_EQ(game.TakeLog().find(line), std::string::npos);
        EXPECT_EQ(profile.playerData->accessToken, isNew ? "" : "at_one") << flags;
        EXPECT_EQ(game.Get<TriggerSystem>()->GetBoolValue(TriggerBoolParameters::is_completed_step_0), !isNew) << flags;
    }
}

TEST_F(DeviceState, WhoeverHasFoughtMatchesIsNoRecruitAgain) {
    using enum TriggerBoolParameters;
    for (int battles : {0, 1}) {
        game.End();
        ReplaceFile(LocalStorage::Path(), "cloudstorage_data\n{\"completedStepBattleTutorial\":2,\"battleNumber\":" +
                                              std::to_string(battles) + "}\ncloudstorage_triggers\n{damaged\n");
        game.Restart<ProfileController>();
        game.Get<ProfileController>()->CheckTriggers();
        for (auto flag : {is_privacy_policy_end, is_completed_step_0, is_list_arenas_end, is_name_player_end, is_daily_end})
            EXPECT_EQ(game.Get<TriggerSystem>()->GetBoolValue(flag), battles > 0) << NameOf(flag);
    }
}

TEST_F(DeviceState, StaysTheSameInANewProcess) {
    auto& profile = StartWith("{}");
    PlayerData fresh;
    fresh.accessTokenFacebookMigrated = true;
    EXPECT_EQ(ToJson(*profile.playerData), ToJson(fresh));
    profile.SetChestSlotsFirstOpen(2, false);
    profile.AddSocialType(SocialType::PlayService);
    profile.ChangeMailState(7, MailState::read);
    profile.SetNewsBannerIsShown("spring", true);
    auto before = ToJson(profile.playerData);
    game.Frames(1);
    game.Restart<ProfileController>();
    EXPECT_EQ(ToJson(game.Get<ProfileController>()->playerData), before);
}

TEST_F(DeviceState, SocialIdsMakeTokens) {
    auto& profile = StartWith("{}");
    EXPECT_EQ(profile.SetSocialId("abc"), "at_abc");
    EXPECT_EQ(profile.playerData->socialId, "abc");
    EXPECT_EQ(profile.SetSocialId("").size(), 39u);
    EXPECT_EQ(profile.playerData->accessToken, "");
}

TEST_F(DeviceState, AnOfferWaitsOnceAndComesAgainADayLater) {
    auto& profile = StartWith("{}");
    EXPECT_TRUE(profile.AddOfferToShow("offer_top"));
    EXPECT_FALSE(profile.AddOfferToShow("offer_top"));
    profile.RemoveShownOffer(1);
    profile.RemoveShownOffer(0);
    profile.AddLastShownPlacements("offer_top", game.time.now.ticks);
    game.time.now = game.time.now + TimeSpan::FromSeconds(23 * 3600);
    EXPECT_FALSE(profile.AddOfferToShow("offer_top"));
    game.time.now = game.time.now + TimeSpan::FromSeconds(3600);
    EXPECT_TRUE(profile.AddOfferToShow("offer_top"));
}

TEST_F(DeviceState, ANewArenaBringsItsOffer) {
    auto& profile = StartWith("{}");
    for (int arena : {1, 4, 7}) profile.SetMaxArena(arena);
    EXPECT_EQ(ToJson(profile.playerData->offersToShow), R"(["offer_arena_4","offer_arena_legend"])");
}

TEST_F(LoggedIn, ThreeSessionsWithoutProgressBringAnOffer) {
    for (int points : {1000, 1030, 1060, 1085}) {
        EXPECT_TRUE(profile->playerData->offersToShow.IsEmpty());
        profile->profileData->battlePoints = points;
        profile->SetSessionNumber(profile->GetSessionNumber() + 1);
    }
    EXPECT_EQ(ToJson(profile->playerData->offersToShow), R"(["offer_rush"])");
    EXPECT_EQ(ToJson(profile->playerData->battlePointsForSession), "[1030,1060,1085]");
}

TEST_F(LoggedIn, AnAdministratorMayAskForTheToken) {
    profile->SetAccessToken("at_1");
    server.Answer("profile.setAccessTokenFromClient", R"([["profile", "ContinueGame", "$accessToken"]])");
    std::string answer;
    game.Get<Profile>()->OnContinueGame.Add([&](String token) { answer = token; });
    Call(R"(["profile", "GetAccessTokenFromClient", {"userId": "player-1", "adminComponentId": "admin"}])");
    EXPECT_TRUE(game.Await([&] { return answer == "at_1"; }));
    EXPECT_EQ(game.TakeLog().find("at_1"), std::string::npos);
}

}
