#include "client/common/global_controller.h"
#include "client/common/params/parameter_lists.h"
#include "client/common/profile/battle_pass_profile_controller.h"
#include "client/common/profile/profile_data.h"
#include "client/common/profile/raid_profile_controller.h"
#include "client/common/profile/treasure_profile_controller.h"
#include "client/rpc/battle_pass_user/messages.h"
#include "client/rpc/profile/login_snapshot.h"
#include "tests/support/logged_in.h"

namespace Kestrova::Client {

class ProfileRaids : public LoggedIn {
protected:
    ProfileRaids() {
        Call(R"(["raidUser", "SetRaidInformation", {"raidId": "noUseVehicleSquads", "raidStage": 5,
                 "collectedStageRaidReward": 5,
                 "raidsDone": {"a": false}, "raidDeck": {"noUseVehicleSquads": {"currentNation": "USA",
                 "cardsInHandByNation": {"USA":
                 {"cardsInHand": ["DeployRookie", "CommanderInfantryOperations"]}}}}}])");
    }
    RaidProfileController& raids = *game.Get<RaidProfileController>();
    Ref<RaidProfile>& raid = profile->profileData->raidProfile;
};

TEST_F(ProfileRaids, TheLastStageCompletesARaid) {
    Call(R"(["raidUser", "GameResultRaidBattle", {"raidStage": 6, "raidsBattles": 1}])");
    EXPECT_EQ(raid->GetRewardRaid(), "noUseVehicleSquads");
    EXPECT_EQ(raids.oldRaidStage, 5);
    for (int i = 0; i < 3; ++i) Call(R"(["raidUser", "ReceiveRaidStageReward", {"raidId": "noUseVehicleSquads"}])");
    EXPECT_EQ(raid->collectedStageRaidReward, 6);

    Call(R"(["raidUser", "ReceiveRaidFinalReward", {"oldRaidId": "noUseVehicleSquads",
             "newRaidId": "noCardsLessPrice", "lootFromChest": {"ammo": 5}}])");
    EXPECT_EQ(raid->raidStage, 0);
    EXPECT_EQ(ToJson(raid->raidsDone), R"({"a":false,"noUseVehicleSquads":false})");
    EXPECT_EQ(Reported(), Lines({"item_changed chest_Raid 1 raid_noUseVehicleSquads_ 1",
                                 "item_changed soft 5 chest_Raid 1245"}));
}

TEST_F(ProfileRaids, AfterTheLastRaidTheyBeginAnew) {
    auto last = login->raidParams->queueOfRaids.Last(), first = login->raidParams->queueOfRaids.First();
    raid->raidsDone.Set(last, true);
    Call(R"(["raidUser", "ReceiveRaidFinalReward", {"oldRaidId": ")" + last + R"(", "newRaidId": ")" + first +
         R"(", "isResetRaids": true, "lootFromChest": {}}])");
    EXPECT_EQ(raid->raidId, first);
    EXPECT_TRUE(raid->raidsDone.IsEmpty());
}

TEST_F(ProfileRaids, ADeckHasToFollowTheRule) {
    login->raidParams->minCardsForRaid = 2;
    EXPECT_TRUE(raids.CheckRaidDeck("noUseVehicleSquads"));
    auto hand = raid->raidDeck["noUseVehicleSquads"]->cardsInHandByNation[CardInfo::Nation::USA];
    hand->cardsInHand.Add(CardInfo::CardType::DeployTwoShermans);
    EXPECT_FALSE(raids.CheckRaidDeck("noUseVehicleSquads"));
    EXPECT_FALSE(raids.CheckRaidDeck("noCardsLessPrice"));  // no deck yet
}

class ProfileTreasures : public LoggedIn {
protected:
    ProfileTreasures() {
        Call(R"(["treasureUser", "SetTreasureInformation", {"treasureId": "4", "treasureStage": 1,
                 "treasureBattles": 2, "treasureBattlesAttempt": 1,
                 "treasureProgress": {"4": {"currentAmmo": 1500}}}])");
    }
    TreasureProfileController& treasures = *game.Get<TreasureProfileController>();
    Ref<TreasureProfile>& treasure = profile->profileData->treasureProfile;
};

TEST_F(ProfileTreasures, TriesCountForOneTreasure) {
    EXPECT_EQ(treasure->treasureBattles, 2);
    profile->SetTreasureBattleTryCount(3);
    Call(R"(["treasureUser", "GameResultTreasureBattle", {"treasureId": "4", "treasureStage": 1}])");
    EXPECT_EQ(profile->GetTreasureBattleTryCount(), 3);
    Call(R"(["treasureUser", "ReceiveTreasureReward", {"oldTreasureId": "4", "newTreasureId": "1",
             "oldTreasureStage": 1, "newTreasureStage": 2,
             "treasureProgress": {"4": {"isReward": true}}, "lootFromChest": {"ammo": 5}}])");
    EXPECT_FALSE(treasure->GetRewardTreasure());
    EXPECT_EQ(Reported(), Lines({"item_changed chest_Treasure 1 treasure_1_2_3 1",
                                 "item_changed soft 5 chest_Treasure 1245"}));
    Call(R"(["treasureUser", "GameResultTreasureBattle", {"treasureId": "2", "treasureStage": 2}])");
    EXPECT_EQ(profile->GetTreasureBattleTryCount(), 0);
}

TEST_F(ProfileTreasures, TheDeveloperPanelMovesThemOn) {
    treasures.CheaterAddAmmoTreasure(100);
    EXPECT_TRUE(treasure->treasureProgress["4"]->isDone && treasure->treasureProgress["4"]->isReward);
    treasures.CheaterSkipTreasureNoReward();
    EXPECT_EQ(treasure->treasureId, "1");
    EXPECT_EQ(treasure->treasureStage, 2);
    EXPECT_EQ(treasure->treasureProgress.Count(), 1);
}

class ProfileBattlePass : public LoggedIn {
protected:
    ProfileBattlePass() { Call(R"(["battlePassUser", "SetBattlePassInformation", "@battle_pass.json"])"); }
    void AnswerRewardRequests() {
        server.Answer("battlePassUser.getBattlePassReward", R"([["battlePassUser", "GetBattlePassRewardDone",
                                                                {"slot": "$slot", "isFree": "$isFree"}]])");
    }
    int LevelAt(int medals, bool isWithTrophy = false) {
        profile->profileData->battlePassProfile->currentMedals = medals;
        return pass.GetCurrentLevel(isWithTrophy);
    }
    BattlePassProfileController& pass = *game.Get<BattlePassProfileController>();
};

TEST_F(ProfileBattlePass, MedalsMakeLevels) {
    for (auto [medals, level] : {std::pair{0, 0}, {1, 0}, {9, 0}, {10, 1}, {330, 10}, {9999, 10}})
        EXPECT_EQ(LevelAt(medals), level);
    EXPECT_EQ(LevelAt(379, true), 10);
    EXPECT_EQ(LevelAt(380, true), 11);
    EXPECT_EQ(LevelAt(9999, true), 15);
}

TEST_F(ProfileBattlePass, TheServerMayTellOfItsLevelsInAnyOrder) {
    Call(R"(["battlePassUser", "SetBattlePassInformation", {"battlePassRewards": {
             "rewardByLevelMap": {"10": {"medals": 100}, "2": {"medals": 20}, "0": {}},
             "trophyBunkerMap": {"12": {"medals": 300}, "11": {"medals": 200}}}}])");
    for (auto [medals, level] : {std::pair{5, 0}, {20, 1}, {100, 2}, {200, 3}, {300, 4}})
        EXPECT_EQ(LevelAt(medals, true), level);
}

TEST_F(ProfileBattlePass, ALevelMayHaveARewardOnOneTrackOnly) {
    Call(R"(["battlePassUser", "SetBattlePassInformation", {"currentMedals": 20, "battlePassRewards": {
             "rewardByLevelMap": {"0": {"freeSlot": {"uniqueReward": "start"}},
                                  "1": {"medals": 10, "passSlot": {"dogTags": 5}}}}}])");
    EXPECT_TRUE(pass.IsExistUncollectedReward());
    EXPECT_TRUE(pass.CheckShowOtherWindow(0, true));
    EXPECT_FALSE(pass.CheckShowOtherWindow(0, false));
}

TEST_F(ProfileBattlePass, EachTrackIsTakenOnce) {
    std::string heard;
    pass.OnCheckOfferBattlePass.Add([&](int level) { heard += "check " + std::to_string(level) + " "; });
    pass.OnGetBattlePassRewardDone.Add([&](auto) { heard += "done "; });
    AnswerRewardRequests();
    auto take = [&](int slot, bool isFree) {
        heard.clear();
        pass.GetBattlePassReward(slot, isFree);
        EXPECT_TRUE(game.Await([&] { return heard.find("done") != std::string::npos; }));
        auto& done = *profile->profileData->battlePassProfile->rewardFromLevelMap[slot];
        return heard + (done.isGetFreeSlot ? "free " : "") + (done.isGetPassSlot ? "pass" : "");
    };
    EXPECT_EQ(take(2, false), "done pass");
    EXPECT_TRUE(pass.IsExistUncollectedReward());
    Call(R"(["battlePassUser", "BattlePassStopSeason"])");
    EXPECT_FALSE(pass.IsSeasonActive());
    EXPECT_EQ(take(2, true), "check -1 done free pass");
}

// The player taps faster than the server answers.
TEST_F(ProfileBattlePass, EachAnswerIsHeardOnce) {
    std::string heard;
    pass.OnGetBattlePassRewardDone.Add([&](auto done) { heard += std::to_string(done->slot); });
    AnswerRewardRequests();
    pass.GetBattlePassReward(2, true);
    pass.GetBattlePassReward(3, true);
    EXPECT_TRUE(game.Await([&] { return heard.size() >= 2; }));
    EXPECT_EQ(heard, "23");
    EXPECT_TRUE(profile->profileData->battlePassProfile->rewardFromLevelMap[3]->isGetFreeSlot);
}

TEST_F(ProfileBattlePass, ASeasonBeginsWithoutMedalsUnlessTheTutorialRuns) {
    const char* season = R"(["battlePassUser", "BattlePassStartSeason", {"season": 1, "seasonHashId": "season_1"}])";
    game.Get<GlobalController>()->isMainTutorialActive = true;
    Call(season);
    EXPECT_EQ(pass.Season, 0);
    game.Get<GlobalController>()->isMainTutorialActive = false;
    Call(season);
    EXPECT_EQ(pass.Season, 1);
    EXPECT_EQ(profile->profileData->battlePassProfile->currentMedals, 0);
    EXPECT_FALSE(pass.IsActiveUi(5));  // the season came without rewards
}

TEST_F(ProfileBattlePass, ShowsFromALevelOn) {
    EXPECT_FALSE(pass.IsNeedActive(1));
    EXPECT_TRUE(pass.IsNeedActive(2));
    EXPECT_TRUE(pass.CheckShowOtherWindow(0, true));
    EXPECT_FALSE(pass.CheckShowOtherWindow(1, true));
}

}
