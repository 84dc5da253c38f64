#include "client/common/global_controller.h"
#include "client/common/profile/player_data.h"
#include "client/common/profile/profile_data.h"
#include "client/rpc/profile/account.h"
#include "client/rpc/profile/profile.h"
#include "common/data/reward.h"
#include "framework/storage/storage.h"
#include "tests/support/logged_in.h"

namespace Kestrova::Client {

class ProfileCurrencies : public LoggedIn {
protected:
    ProfileData& data = *profile->profileData;
};

TEST_F(ProfileCurrencies, AWonBattlePays) {
    EXPECT_EQ(Call(R"(["profile", "GameResult", {"gameResults": "Win", "battlePoints": 30, "ammo": 50,
                                                 "playerMedals": 2, "arenaKey": 3, "strick": 4}])"), "ChangeAmmo UpdateProfile ");
    EXPECT_EQ(data.ammo, 1290);
    EXPECT_EQ(data.battlePoints, 244);
    EXPECT_EQ(data.medals, 5);
    EXPECT_EQ(data.playerRewardCount->rewardCount, 3);
    EXPECT_EQ(game.Get<GlobalController>()->GetAddMedalData().addCount, 2);
    EXPECT_EQ(Reported(), Lines{"item_changed soft 50 win 1290"});

    auto saved = game.Get<Storage>()->Get<PlayerData>("data");
    EXPECT_EQ(saved->strick, 4);
    EXPECT_EQ(saved->maxArenaIndex, 3);
    EXPECT_EQ(saved->levelForAnalytic, 2);
    EXPECT_EQ(ToJson(saved->offersToShow), R"(["offer_arena_3"])");
}

TEST_F(ProfileCurrencies, ALostBattleLeavesOneBattlePoint) {
    Call(R"(["profile", "GameResult", {"gameResults": "Lose", "battlePoints": -250, "strick": -3}])");
    EXPECT_EQ(data.battlePoints, 1);
    EXPECT_EQ(data.playerRewardCount->rewardCount, 2);
    EXPECT_EQ(ToJson(profile->playerData->offersToShow), R"(["offer_giveup"])");
}

TEST_F(ProfileCurrencies, MedalsCountInTheSecondHalfOfTheChestsTime) {
    auto medalsAfter = [&](int secondsLeft, ChestType chest, int won) {
        auto slot = New<ChestSlot>(*data.slots[5]);
        slot->chestType = chest;
        slot->totalTime = 3600;
        slot->timeToOpen = (game.time.Timestamp() + secondsLeft) * 1000;
        data.slots[5] = slot;
        data.medals = 1;
        Call(R"(["profile", "GameResult", {"playerMedals": )" + std::to_string(won) + "}]");
        return data.medals;
    };
    EXPECT_EQ(medalsAfter(1700, ChestType::Glory, 3), 4);
    EXPECT_EQ(medalsAfter(1900, ChestType::Glory, 3), 1);
    EXPECT_EQ(medalsAfter(1900, ChestType::Warlord, 3), 4);
    EXPECT_EQ(medalsAfter(1700, ChestType::Glory, 8), 5);  // as many as the chest takes
}

TEST_F(ProfileCurrencies, ATutorialBattlePaysNothing) {
    game.Get<GlobalController>()->SetIsTutorialDirectControl(true);
    auto before = State();
    EXPECT_EQ(Call(R"(["profile", "GameResult", {"gameResults": "Win", "ammo": 50}])"), "");
    EXPECT_EQ(State(), before);
}

TEST_F(ProfileCurrencies, SumsStayWithinBounds) {
    Call(R"(["profile", "GetRewardAmmo", {"ammoCount": 2147483647}], ["profile", "GetRewardDogTags",
             {"dogTagsCount": 2147483647}])");
    EXPECT_EQ(data.ammo, 1'000'000);
    EXPECT_EQ(data.dogTags, 2147483647);
    EXPECT_EQ(Call(R"(["profile", "GetRewardAmmo", {"ammoCount": 0}])"), "UpdateProfile ");
}

TEST_F(ProfileCurrencies, AnUpdateReplacesThemAll) {
    const char* update = R"(["profile", "UpdateProfileDataSuccess", {"playerName": "Falcon", "experience": 260,
        "battlePoints": 300, "ammo": 900, "dogTags": 35, "medals": 2}])";
    std::string screen;
    game.Get<Profile>()->OnUpdateProfileDataSuccess.Add([&](auto) { screen = data.name; });
    EXPECT_EQ(Call(update), "ChangePlayerName ChangeAmmo LevelUp AddDogTags PreUpdateProfile UpdateProfile ");
    EXPECT_EQ(screen, "Falcon");  // who listens to the server itself comes later
    EXPECT_EQ(data.ammo, 900);
    EXPECT_EQ(data.changeNameCounter, 2);
    EXPECT_EQ(Reported(), Lines{"item_changed hard -50 change_name 35"});
    EXPECT_EQ(Call(update), "ChangeAmmo AddDogTags PreUpdateProfile UpdateProfile ");
}

TEST_F(ProfileCurrencies, TheMainTutorialHidesWhatItIsYetToGive) {
    game.Get<GlobalController>()->isMainTutorialActive = true;
    Call(R"(["profile", "UpdateProfileDataSuccess", {"ammo": 100}])");
    EXPECT_EQ(data.ammo, 61);
}

TEST(Levels, ForAnalyticsTakeTwoHundredPointsEach) {
    for (auto [points, level] : {std::pair{0, 1}, {1, 1}, {200, 1}, {201, 2}, {-20, 1}, {401, 3}})
        EXPECT_EQ(ProfileController::GetLevelByBattlePointsForAnalytics(points), level) << points;
}

}
