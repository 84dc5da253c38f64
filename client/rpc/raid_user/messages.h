#pragma once
#include "common/data/battle.h"
#include "common/data/card.h"
#include "common/data/loot.h"
#include "common/data/raid.h"

namespace Kestrova::Client {

// The player's whole raid state.
MESSAGE(SetRaidInformationArgs,
    (String) raidId,
    (int) raidStage,  // stages won so far
    (Map<String, Ref<RaidDeckFixed>>) raidDeck,  // under the raid's id
    (int) collectedStageRaidReward,
    (Map<String, bool>) raidsDone,  // true while the final reward waits, false once it is taken
    (int) raidsBattles,             // free battles left
    (int64_t) resetRaidsBattlesTime,
    (int) raidsBattlesAttempt);  // battles bought since the last reset; sets the price of the next
MESSAGE(SetRaidBattleArgs, (int) raidsBattles, (int64_t) resetRaidsBattlesTime, (int) raidsBattlesAttempt);
MESSAGE(ResetRaidBattleTimerArgs, (int) raidsBattles, (int64_t) resetRaidsBattlesTime);
MESSAGE(GameResultRaidBattleArgs,
    (GameResults) result,
    (int) raidStage,
    (int) raidsBattles,
    (int64_t) resetRaidsBattlesTime);

MESSAGE(ReceiveRaidStageRewardArgs,
    (String) raidId,
    (String) raidIdDone,
    (Map<String, Ref<SlotsCardByNationData>>) rewardCards);  // under the nation's name
MESSAGE(ReceiveRaidFinalRewardArgs,
    (String) oldRaidId,
    (String) newRaidId,
    (bool) isResetRaids,  // the raids start over
    (Ref<LootFromChestData>) lootFromChest,
    (int) piggyBankPercentCharge,
    (int64_t) piggyBankCoolDown);
MESSAGE(ShowCommonRaidChestInfoArgs, (String) raidId);

MESSAGE(SetNewCardsInHandRaidBattleArgs,
    (CardInfo::Nation) nation,
    (List<CardInfo::CardType>) cardsInHand,
    (CardInfo::CardType) newCardInHand,
    (CardInfo::CardType) oldCardInHand);  // None when there was room
MESSAGE(SetNewNationRaidBattleArgs, (CardInfo::Nation) newNation);

// Carried by no method: the server knows the raid itself.
MESSAGE(GetRaidStageRewardArgs, (String) raidId);
MESSAGE(GetRaidFinalRewardArgs, (String) raidId);

}
