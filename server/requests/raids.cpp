// Raids: each stage is a battle that brings cards, and the last one the raid's chest as well. Then comes the next raid.
#include "client/rpc/profile/chests.h"
#include "server/data.h"
#include "server/requests.h"

namespace Server {

constexpr int RaidGift = 30 * 60;  // seconds, from the battle pass: so much sooner battles come back

static const RaidParams& RaidRules(const Player& player) { return *player.raidParams; }

static const ChestData& ChestOf(const Player& player, const String& raidId) {
    return *player.chestRangeParams->raidChestData[RaidRules(player).raids[raidId]->finalRewardChestLevel];
}

static bool IsRewardDue(const Player& player) { return player.raid->raidsDone.Get(player.raid->raidId); }
static bool AreAllDone(const Player& player) {
    auto* isRewardDue = player.raid->raidsDone.Find(RaidRules(player).queueOfRaids.Last());
    return isRewardDue && !*isRewardDue;
}

static int64_t TimeToBattle(const Player& player) { return RaidRules(player).timeResetRaidBattles - RaidGift; }

static void BringBattles(Player& player) {
    auto& raid = *player.raid;
    Player::BringBattles(
        raid.raidsBattles, raid.resetRaidsBattlesTime, RaidRules(player).maxRaidBattles, TimeToBattle(player));
}

// A battle takes a free one, or is paid for. It counts once it is fought.
static void CountRaidBattle(Player& player) {
    auto& raid = *player.raid;
    if (std::exchange(player.bet, 0)) ++raid.raidsBattlesAttempt;
    else if (raid.raidsBattles-- == RaidRules(player).maxRaidBattles)
        raid.resetRaidsBattlesTime = Now() + TimeToBattle(player) * Second;
    player.Tell("raidUser.SetRaidBattle", New<SetRaidBattleArgs>(
        raid.raidsBattles, raid.resetRaidsBattlesTime, raid.raidsBattlesAttempt));
}

void Player::FinishRaid(GameResultArgs& battle) {
    battle.ammo = 0;
    CountRaidBattle(*this);
    if (battle.gameResults == GameResults::Win &&
        ++raid->raidStage == RaidRules(*this).raids[raid->raidId]->raidStagesReward.Count())
        raid->raidsDone.Set(raid->raidId, true);
    Tell("raidUser.GameResultRaidBattle", New<GameResultRaidBattleArgs>(
        battle.gameResults, raid->raidStage, raid->raidsBattles, raid->resetRaidsBattlesTime));
}

REQUESTS(Raids) {
    // Whoever has won them all finds them anew when he comes back.
    On("raidUser.getRaidInformation", [](Player& player) {
        auto& raid = *player.raid;
        if (AreAllDone(player)) {
            raid.raidId = RaidRules(player).queueOfRaids.First();
            raid.raidsDone = {};
        }
        BringBattles(player);
        player.Tell("raidUser.SetRaidInformation", player.raid);
    });

    On("matchFinder.findMatchRaidBattle", [](Player& player) {
        if (IsRewardDue(player) || AreAllDone(player)) throw Refusal("there is no stage to be won");
        if (player.raid->raidsBattles < 1)
            player.Bet(RaidRules(player).GetDogTagsForRaidsBattles(player.raid->raidsBattlesAttempt));
    });

    On("raidUser.endResetRaidBattleTimer", [](Player& player) {
        auto& raid = *player.raid;
        BringBattles(player);
        raid.raidsBattlesAttempt = 0;  // as the client then counts it
        player.Tell("raidUser.ResetRaidBattleTimer",
                    New<ResetRaidBattleTimerArgs>(raid.raidsBattles, raid.resetRaidsBattlesTime));
    });

    On("raidUser.showCommonRaidChestInfo", [](Player& player, ShowCommonRaidChestInfoArgs& wish) {
        player.Tell(New<ShowCommonChestInfoClientArgs>(ChestType::Raid, Player::InfoOf(ChestOf(player, wish.raidId))));
    });

    On("raidUser.getRaidStageReward", [](Player& player) {
        auto& raid = *player.raid;
        if (raid.collectedStageRaidReward >= raid.raidStage) throw Refusal("he has the cards of every stage that he won");
        auto& stages = RaidRules(player).raids[raid.raidId]->raidStagesReward;
        auto loot = player.Grant(stages[raid.collectedStageRaidReward++]->cardTypeReward);
        player.Tell("raidUser.ReceiveRaidStageReward", New<ReceiveRaidStageRewardArgs>(
            raid.raidId, IsRewardDue(player) ? raid.raidId : "", loot->cardByNation));
    });

    On("raidUser.getRaidFinalReward", [](Player& player) {
        auto& raid = *player.raid;
        if (!IsRewardDue(player)) throw Refusal("he hasn't won the raid");
        auto& queue = RaidRules(player).queueOfRaids;
        auto won = raid.raidId;
        auto loot = player.Draw(ChestOf(player, won));
        player.Add(*loot);
        raid.raidsDone.Set(won, false);
        raid.raidStage = raid.collectedStageRaidReward = 0;
        if (won != queue.Last()) raid.raidId = queue[queue.IndexOf(won) + 1];
        player.Tell("raidUser.ReceiveRaidFinalReward", New<ReceiveRaidFinalRewardArgs>(
            won, raid.raidId, false, loot, 0, player.piggyBankProfile->endCoolDown));
    });
}

}
