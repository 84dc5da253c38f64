#include "client/common/global_controller.h"
#include "client/common/profile/player_data.h"
#include "client/common/profile/profile_data.h"
#include "common/data/event.h"
#include "tests/support/logged_in.h"

namespace Kestrova::Client {

class ProfileEvents : public LoggedIn {
protected:
    ProfileEvents() {  // he has the first pass of the Alps behind him
        event.eventRewardStateList[0]->state = EventRewardState::Taken;
        event.currentStage = 1;
    }
    // A battle of the event that runs now.
    std::string Battle(const std::string& method, const std::string& result) {
        return Call(R"(["profile", ")" + method + R"(",
                        {"eventInfo": )" + ToJson(event.eventInfo) + ", " + result + "}]");
    }
    std::string States() {
        std::string states;
        for (auto& stage : event.eventRewardStateList) states += NameOf(stage->state) + " ";
        return states;
    }

    ProfileData& data = *profile->profileData;
    PlayerEventProfileFixed& event = *data.playerEventProfile;
};

TEST_F(ProfileEvents, StagesOfTheAlpsAreWonAndLost) {
    EXPECT_EQ(States(), "Taken Locked Locked Locked Locked ");
    Battle("GameResultEventAlps", R"("result": "Win", "stage": 1)");
    EXPECT_EQ(States(), "Taken Locked Locked Locked Locked ") << "no reward comes twice";
    Battle("GameResultEventAlps", R"("result": "Win", "stage": 2, "tryEventCost": 20)");
    EXPECT_EQ(States(), "Taken Unlocked Locked Locked Locked ");
    EXPECT_EQ(event.currentStage, 2);
    Battle("GameResultEventAlps", R"("result": "Lose", "stage": 2)");
    EXPECT_EQ(States(), "Taken Unlocked Failed Locked Locked ");
    EXPECT_EQ(ToJson(profile->playerData->offersToShow), R"(["offer_alps"])");
    Battle("GameResultEventAlps", R"("result": "Win", "stage": 2)");
    EXPECT_EQ(States(), "Taken Unlocked Failed Locked Locked ") << "he has won his way back, and pays for another try";
    event.eventInfo->eventId = "Rates";
    Call(R"(["profile", "GameResultEventAlps", {"eventInfo": {"eventId": "Alps"}, "result": "Win", "stage": 4}])");
    EXPECT_EQ(event.currentStage, 2);
}

TEST_F(ProfileEvents, HoldingOutUnlocksStages) {
    Battle("GameResultEventDeathTime", R"("bestTime": 140, "stagesUnlockList": [1, 2])");
    EXPECT_EQ(States(), "Taken Unlocked Unlocked Locked Locked ");
    EXPECT_EQ(event.bestTime, 140);
}

TEST_F(ProfileEvents, TheStreakOfTheRatesIsKept) {
    profile->playerData->ratesStrick = 3;
    for (auto [result, streak] : {std::pair{"Win", 4}, {"Lose", -1}, {"Lose", -2}, {"Lose", -3}, {"Win", 1}}) {
        Battle("GameResultEventRates", R"("dogTagsAll": 85, "result": ")" + std::string(result) + "\"");
        EXPECT_EQ(profile->playerData->ratesStrick, streak);
    }
    EXPECT_EQ(ToJson(profile->playerData->offersToShow), R"(["offer_bet_lose"])");
}

TEST_F(ProfileEvents, ABattleOfNoEventStillCountsForTheRates) {
    profile->playerData->ratesStrick = 3;
    for (auto* mine : {&event, static_cast<PlayerEventProfileFixed*>(nullptr)}) {
        data.playerEventProfile = mine;
        EXPECT_EQ(Call(R"(["profile", "GameResultEventRates", {"result": "Win", "dogTagsAll": 95, "stage": 3}])"),
                  "AddDogTags ");
    }
    EXPECT_EQ(profile->playerData->ratesStrick, 5);
}

TEST_F(ProfileEvents, ALeagueIsWonWithDogTagsAndMedals) {
    EXPECT_EQ(Battle("GameResultEventRates", R"("result": "Win", "dogTagsAll": 95, "dogTagsReward": 10, "medals": 4,
                                                 "stage": 3)"),
              "AddDogTags ");
    EXPECT_EQ(Reported(), Lines{"item_changed hard 10 event_reward_Rates 95"});
    EXPECT_EQ(game.Get<GlobalController>()->GetEventRatesMedalData().addCount, 4);
    EXPECT_EQ(game.Get<GlobalController>()->GetEventRatesStageData().addCount, 2);
}

TEST_F(ProfileEvents, RewardsOfTheRoadAreShownOnce) {
    Call(R"(["profile", "UpdateBattlePointsRewardProfile", {"profile": {"battlePointsRewardStateMap":
             {"ammo_bp_1": {"state": true}, "new_to_this_profile": {"state": true}, "later": {"state": false}}}}])");
    EXPECT_EQ(ToJson(profile->GetIdBattlePointsRewardNeedShow()), R"(["new_to_this_profile"])");
    EXPECT_EQ(Reported(), Lines{"progression_bar new_to_this_profile"});
}

TEST_F(ProfileEvents, ATaskWithoutCardsGivesExperienceOnly) {
    EXPECT_EQ(Call(R"(["profile", "GetRewardTask", {"reward": {"experience": 100, "ammo": 50, "chestType": "None"}}])"),
              "LevelUp GetRewardTask ");
    EXPECT_EQ(data.experience, 336);
    EXPECT_EQ(data.ammo, 1240);
    EXPECT_EQ(Call(R"(["profile", "GetRewardTask", {"reward": {"ammo": 50, "chestType": "Free",
                       "cards": {"DeployRookie": {"cardCount": 2}, "DeployDragon": {"cardCount": 1}}}}])"),
              "ChangeAmmo " + aCard + "UpdateProfile GetRewardTask ") << "without the card that nobody knows";
}

}
