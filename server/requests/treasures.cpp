// The treasure hunt: battles bring ammo, so much of it opens a treasure, and then comes the next.
#include "client/rpc/profile/chests.h"
#include "client/rpc/treasure_user/messages.h"
#include "server/data.h"
#include "server/requests.h"

namespace Server {

constexpr int TreasureGift = 60 * 60;  // seconds, from the battle pass: so much sooner battles come back

static const TreasureParams& TreasureRules(const Player& player) { return *player.treasureParams; }

static const ChestData& ChestOf(const Player& player) {
    auto& chests = player.chestRangeParams->treasureChestData;
    return *chests[std::min(player.treasure->treasureStage, chests.Count() - 1)];
}

// A battle takes a free one, or is paid for. It counts once it is fought.
static void CountTreasureBattle(Player& player) {
    auto& hunt = *player.treasure;
    auto& rules = TreasureRules(player);
    if (std::exchange(player.bet, 0)) ++hunt.treasureBattlesAttempt;
    else if (hunt.treasureBattles-- == rules.maxTreasureBattles)
        hunt.resetTreasureBattlesTime = Now() + (rules.timeResetTreasureBattles - TreasureGift) * Second;
    player.Tell("treasureUser.SetTreasureBattles", New<SetTreasureBattlesArgs>(
        hunt.treasureBattles, hunt.resetTreasureBattlesTime, hunt.treasureBattlesAttempt));
}

void Player::FinishTreasure(GameResultArgs& battle) {
    CountTreasureBattle(*this);
    auto& hunt = *treasure;
    auto& progress = *hunt.treasureProgress[hunt.treasureId];
    progress.currentAmmo += battle.ammo;
    auto& targets = TreasureRules(*this).treasures[hunt.treasureId]->treasureStagesAmmo;
    if (hunt.treasureStage < targets.Count() && progress.currentAmmo >= targets[hunt.treasureStage])
        progress.isReward = progress.isDone = true;
    Tell("treasureUser.GameResultTreasureBattle", New<GameResultTreasureBattleArgs>(
        hunt.treasureStage, hunt.treasureId, hunt.treasureProgress, battle.ammo));
}

REQUESTS(Treasures) {
    On("matchFinder.findMatchTreasureBattle", [](Player& player) {
        if (player.treasure->treasureBattles < 1)
            player.Bet(TreasureRules(player).GetDogTagsForTreasureBattles(player.treasure->treasureBattlesAttempt));
    });

    On("treasureUser.endResetTreasureBattleTimer", [](Player& player) {
        auto& hunt = *player.treasure;
        if (HasCome(hunt.resetTreasureBattlesTime)) {
            hunt.treasureBattles = TreasureRules(player).maxTreasureBattles;
            hunt.treasureBattlesAttempt = 0;
        }
        player.Tell("treasureUser.ResetTreasureBattleTimer", New<ResetTreasureBattleTimerArgs>(
            hunt.treasureBattles, hunt.resetTreasureBattlesTime, hunt.treasureBattlesAttempt));
    });

    On("treasureUser.getRewardChestInfo", [](Player& player) {
        player.Tell(New<ShowCommonChestInfoClientArgs>(ChestType::Treasure, Player::InfoOf(ChestOf(player))));
    });

    // The last treasure is followed by the first, which then asks for more.
    On("treasureUser.getTreasureReward", [](Player& player, GetTreasureRewardArgs& wish) {
        auto& hunt = *player.treasure;
        auto progress = hunt.treasureProgress.Get(wish.treasureId);
        if (!progress || !progress->isReward) return player.Tell("treasureUser.SetTreasureInformation", player.treasure);
        auto loot = player.Draw(ChestOf(player));
        player.Add(*loot);
        progress->isReward = false;
        auto& queue = TreasureRules(player).queueOfTreasure;
        int next = queue.IndexOf(wish.treasureId) + 1, oldStage = hunt.treasureStage;
        if (next == queue.Count()) {
            next = 0;
            ++hunt.treasureStage;
            hunt.treasureProgress.Clear();
        }
        hunt.treasureId = queue[next];
        hunt.treasureProgress.Set(hunt.treasureId, New<TreasureProgressData>());
        player.Tell("treasureUser.ReceiveTreasureReward", New<ReceiveTreasureRewardArgs>(
            wish.treasureId, hunt.treasureId, oldStage, hunt.treasureStage, loot, 0,
            player.piggyBankProfile->endCoolDown, hunt.treasureProgress));
    });
}

}
