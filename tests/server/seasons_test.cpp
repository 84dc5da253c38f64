#include <gtest/gtest.h>
#include "client/rpc/battle_pass_user/messages.h"
#include "client/rpc/profile/battle_result.h"
#include "client/rpc/profile/rewards.h"
#include "server/data.h"
#include "server/people.h"
#include "tests/support/fresh_core.h"

namespace Server {

// What the stand-in server's seasons bring, and what changes in them
struct Seasons : testing::Test {
    FreshCore game;
    Ref<Player> player = Player::Load("regular");
    List<Ref<Invocation>> heard;

    std::string Ask(const char* component, const char* request, Ref<Record> argument = nullptr) {
        heard = player->Answer({component, request, argument});
        std::string told;
        for (auto& call : heard) told += (told.empty() ? "" : " ") + call->methodName.Text();
        return told;
    }
    std::string Take(int level) {  // from the track of the pass
        return Ask("battlePassUser", "getBattlePassReward", New<GetBattlePassRewardArgs>(level, false));
    }
};

TEST_F(Seasons, TheArenasHaveOneEachMonth) {
    struct { const char* player; bool isReward; } cases[] = {{"newcomer", false}, {"regular", false}, {"veteran", true}};
    for (auto& [name, isReward] : cases) {
        player = Player::Load(name);
        auto& result = player->arenasChallengeProfile;
        result = New<ArenasChallengeProfile2>();
        int64_t end = player->arenaSeasonEnd;
        player->arenaSeasonEnd += 3 * Second;  // however late in the month this test runs
        EXPECT_EQ(Ask("profile", "checkArenaSeason"), "");
        player->arenaSeasonEnd = Now();
        EXPECT_EQ(Ask("profile", "checkArenaSeason"), "ShowArenasChallengeTimeEnd");
        EXPECT_EQ(player->arenaSeasonEnd, end);
        EXPECT_TRUE(result->isEndArenasChallenge);
        player->arenaSeasonEnd = Now();
        for (int season : {1, 2}) {
            EXPECT_EQ(Ask("profile", "checkArenaSeason"), season == 1 ? "" : "ShowArenasChallengeTimeEnd");
            EXPECT_EQ(Ask("profile", "getSeasonChest"), isReward ? "OpenSeasonChest" : "NoSeasonChest");
        }
    }
}

TEST_F(Seasons, ABattlePassEndsWithWhatWasEarnedAndTheNextBegins) {
    auto& pass = *player->battlePass;
    pass.currentMedals = 270;  // for nine levels
    int dogTags = player->dogTags;
    EXPECT_EQ(Ask("battlePassUser", "checkBattlePassSeason"), "");
    player->battlePassEnd = Now();
    EXPECT_EQ(Ask("battlePassUser", "checkBattlePassSeason"),
              "ChangePlayerNameMode AddForceRewardsAfterEndSeason BattlePassStartSeason "
              "SetBattlePassInformation");
    int fromChests = 0;
    for (auto& loot : As<AddForceRewardsAfterEndSeasonArgs>(heard[1]->arguments)->loots) fromChests += loot->dogTags;
    EXPECT_EQ(player->dogTags, dogTags + fromChests);
    EXPECT_GE(fromChests, 200);
    EXPECT_EQ(pass.currentMedals, 20);
    player->dogTags = 1000;
    Ask("battlePassUser", "battlePassBuyNextLevel");
    EXPECT_EQ(pass.currentMedals, 35) << "what he had beyond his level is kept";
    EXPECT_TRUE(pass.rewardFromLevelMap.IsEmpty());
    EXPECT_EQ(pass.season, 1);
    EXPECT_EQ(Ask("battlePassUser", "checkBattlePassSeason"), "");
}

TEST_F(Seasons, EachTrophyBunkerPaysOnce) {
    struct { int medals, earned, ammo; } cases[] = {{379, 0, 0}, {379, 1, 300}, {380, 49, 0}, {370, 60, 700}, {580, 50, 0}};
    for (auto& [medals, earned, ammo] : cases) {
        player->battlePass->currentMedals = medals;
        int before = player->ammo;
        player->EarnMedals(earned);
        EXPECT_EQ(player->ammo, before + ammo) << medals << " and " << earned;
    }
}

TEST_F(Seasons, WithQuickChestsTheNextBeginsByItself) {
    player->battlePass->currentMedals = 100;
    player->slots[0]->timeToOpen = Now();
    EXPECT_EQ(Ask("profile", "checkAutoChargeChest"), "");
    EXPECT_EQ(Take(5), "ChargeChestClient GetBattlePassRewardDone");
    EXPECT_GT(player->slots[1]->timeToOpen, Now());
    EXPECT_EQ(Ask("profile", "checkAutoChargeChest"), "") << "one at a time";
    player->slots[1]->timeToOpen = -1;
    EXPECT_EQ(Ask("profile", "checkAutoChargeChest"), "ChargeChestClient");
}

TEST_F(Seasons, RaidsAndTreasureBattlesComeBackSooner) {
    struct { BattleType type; int& left; int64_t& next; int most, minutes; } cases[] = {
        {BattleType::RaidBattle, player->raid->raidsBattles, player->raid->resetRaidsBattlesTime,
         player->raidParams->maxRaidBattles, 210},
        {BattleType::TreasureBattle, player->treasure->treasureBattles, player->treasure->resetTreasureBattlesTime,
         player->treasureParams->maxTreasureBattles, 180}};
    for (auto& [type, left, next, most, minutes] : cases) {
        left = most;
        GameResultArgs battle;
        battle.battleType = type;
        player->Finish(battle);
        EXPECT_NEAR(next, Now() + minutes * Minute, Minute);
    }
}

TEST_F(Seasons, EachPlaceOfYesterdayWasTakenOnce) {
    std::set<int> places;
    auto clans = People(*player).clans;
    for (auto& clan : clans) places.insert(clan->positionInTop + clan->moving);
    EXPECT_EQ(int(places.size()), clans.Count());
    EXPECT_EQ(*places.begin(), 0);
    EXPECT_EQ(*places.rbegin(), clans.Count() - 1);
}

}
