#include <gtest/gtest.h>
#include "client/rpc/cheater/arguments.h"
#include "client/rpc/profile/account.h"
#include "client/rpc/profile/battle_result.h"
#include "client/rpc/profile/daily.h"
#include "server/battles/match_result.h"
#include "server/data.h"
#include "server/player.h"
#include "tests/support/fresh_core.h"

namespace Server {

using State = DailyBonusRewardState;

// What the stand-in server grants each day, and what comes out of its card slot machine
struct Days : testing::Test {
    FreshCore game;
    Ref<Player> player = Player::Load("regular");
    CardSlotMachineProfile& machine = *player->cardSlotMachineProfile;

    bool Ask(const char* request, Ref<Record> argument = nullptr) {
        try {
            player->Answer({"profile", request, argument});
            return true;
        } catch (const Refusal&) {
            return false;
        }
    }
    std::string Bonus() {  // the days' states, by their first letters
        Ask("sendUpdateDailyBonus");
        std::string days;
        for (auto& day : player->dailyBonusProfile->dailyBonusRewardList) days += NameOf(day->rewardState)[0];
        return days;
    }
};

TEST_F(Days, TheNextBonusWaitsUntilMidnight) {
    EXPECT_EQ(Bonus(), "TULLLLL");
    EXPECT_FALSE(Ask("getBonusReward", New<GetBonusRewardArgs>(2)));
    EXPECT_TRUE(Ask("getBonusReward", New<GetBonusRewardArgs>(1)));
    EXPECT_FALSE(Ask("getBonusReward", New<GetBonusRewardArgs>(1)));
    EXPECT_EQ(Bonus(), "TTLLLLL");
    for (int day = 2; day < 7; ++day) {
        player->dailyBonusProfile->timeToUpdateBonus = Now();
        Bonus();
        EXPECT_TRUE(Ask("getBonusReward", New<GetBonusRewardArgs>(day)));
    }
    player->dailyBonusProfile->timeToUpdateBonus = Now();
    EXPECT_EQ(Bonus(), "ULLLLLL") << "and again from the first";
}

TEST_F(Days, TheSlotMachineGivesTwoCardsWithoutBattles) {
    for (int card = 0; card < 3; ++card) {
        EXPECT_EQ(Ask("chargeCardSlotMachine"), card < 2);
        EXPECT_EQ(Ask("getCardCountCardSlotMachine"), card < 2);
    }
    EXPECT_EQ(machine.cardSlotMachineLevel, 1);
    EXPECT_GT(machine.cardSlotMachineEndTime, Now());
    GameResultArgs lost;
    player->Finish(lost);
    EXPECT_EQ(machine.currentCountBattles, 1);
    machine.currentCountBattles = 5;
    machine.cardSlotMachineEndTime = Now() - 1;
    EXPECT_TRUE(Ask("chargeCardSlotMachine"));
    player->ammo = 0;
    EXPECT_FALSE(Ask("getExtraCardCountByAmmoCardSlotMachine"));
    EXPECT_TRUE(Ask("getCardCountCardSlotMachine"));
    EXPECT_EQ(machine.cardSlotMachineLevel, 1) << "the streak was over";
}

TEST_F(Days, EachBattleTellsTheVictories) {
    auto& statistic = player->userStatistic->userStatistic;
    int before = statistic.Get("Victory");
    GameResultArgs won, lost;
    won.gameResults = GameResults::Win;
    lost.gameResults = GameResults::Lose;
    for (auto* result : {&won, &lost}) {
        auto told = player->Finish(*result).Find([](auto& call) { return call->methodName == "SetRank"; });
        ASSERT_TRUE(told);
        EXPECT_EQ(As<SetRankArgs>(told->arguments)->userStatistic->userStatistic.Get("Victory"), before + 1);
    }
}

TEST_F(Days, TwentyVictoriesArePaid) {
    auto& wins = *player->playerRewardCount;
    wins = PlayerRewardCount(19, Now());
    for (int paid : {10, 0, 10}) {
        GameResultArgs won;
        won.gameResults = GameResults::Win;
        won.chestType = ChestType::Soldier;
        won.ammo = 10;
        player->Finish(won);
        EXPECT_EQ(won.ammo, paid);
        EXPECT_EQ(won.chestType == ChestType::Soldier, paid > 0);
        EXPECT_FALSE(won.isShowNoneChest);
        if (!paid) wins.timeToUpdate -= Day;
    }
    EXPECT_EQ(wins.rewardCount, 1);
}

TEST_F(Days, AStreakEndsWithAnyOtherResult) {
    using enum GameResults;
    std::string streaks;
    for (auto result : {Lose, Lose, Lose, Win, Win, Draw, Win}) {
        GameResultArgs battle;
        battle.gameResults = result;
        player->Finish(battle);
        streaks += std::to_string(battle.strick) + " ";
    }
    EXPECT_EQ(streaks, "-1 -2 -3 1 2 0 1 ");
    EXPECT_EQ(player->Statistic(UserStatisticType::Achievement50WinInSeries), 2);
}

TEST_F(Days, ADefeatTakesOnlyTrophiesThatHeHas) {
    player->battlePoints = 20;
    for (int lost : {14, 5, 0}) {
        GameResultArgs battle;
        battle.battlePoints = -14;
        player->Finish(battle);
        EXPECT_EQ(battle.battlePoints, -lost);
    }
}

TEST_F(Days, WhatHeDoesInBattlesCountsForQuestsAndAchievements) {
    auto done = [this](const char* id) {
        return player->dailyQuestsProfile->questsList.Find([=](auto& quest) { return quest->questId == id; })
            ->actionsCountCurrent;
    };
    int flags = done("capture_flags"), vehicles = done("destroy_vehicles");
    for (auto type : {BattleType::MainBattle, BattleType::EventBattle}) {
        MatchResult match;
        match.battleType = type;
        match.gameResults = GameResults::Win;
        match.nation = CardInfo::Nation::Germany;
        match.capturedFlags = 3;
        match.destroyedVehicles = 2;
        match.playedCards = {{"DeployTigerTank", 4}};
        player->Finish(match);
    }
    EXPECT_EQ(done("capture_flags"), flags + 6);
    EXPECT_EQ(done("destroy_vehicles"), vehicles + 4);
    EXPECT_EQ(player->Statistic(UserStatisticType::AchievementWinAxis), 2);
    EXPECT_EQ(player->userStatistic->favoriteCardInfo.Last()->playedCards["DeployTigerTank"], 8);
}

TEST_F(Days, AMatchThatEndsAfterMidnightCountsForTheNewDay) {
    auto& today = *player->dailyTasksProfile;
    auto win = today.tasks.Find([](auto& one) { return one->task->taskId == "win_battle"; });
    win->currentActions = win->task->neededActions;
    win->isTaken = true;
    today.timeUpdate = Now();
    GameResultArgs won;
    won.gameResults = GameResults::Win;
    player->Finish(won);
    EXPECT_TRUE(Ask("sendUpdateDailyTasks"));
    EXPECT_EQ(win->currentActions, 1);
    EXPECT_FALSE(win->isTaken);
}

TEST_F(Days, TheMainTaskCountsNoFurtherThanItNeeds) {
    auto& tasks = player->dailyTasksProfile->tasks;
    for (auto& one : tasks) {
        one->currentActions = one == tasks[0] ? 0 : one->task->neededActions;
        one->isTaken = false;
    }
    for (int i = 1; i < tasks.Count(); ++i)
        EXPECT_TRUE(Ask("tryGetRewardTask", New<TryGetRewardTaskArgs>(tasks[i]->task->taskId)));
    EXPECT_EQ(tasks[0]->currentActions, tasks[0]->task->neededActions) << "or its mark would go out";
}

TEST_F(Days, TrophiesOpenArenasHoweverTheyCome) {
    player->Answer({"cheater", "cheaterChangeResBattlepoints", New<CheaterResBattlepointsArgs>(5000, "set")});
    EXPECT_EQ(player->rank, player->arenasInfoList.Count());
    EXPECT_EQ(player->userStatistic->userStatistic.Get("MaxBattlePoints"), 5000);
    EXPECT_EQ(player->userStatistic->userStatistic.Get("AchievementLegendWar"), 1);
    EXPECT_EQ(player->userStatistic->userStatistic.Get("AchievementTop100Users"), 1);
}

}
