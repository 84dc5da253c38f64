#pragma once
#include "common/data/card.h"
#include "common/data/loot.h"
#include "common/data/treasure.h"

namespace Kestrova::Client {

// The player's whole treasure state.
MESSAGE(SetTreasureInformationArgs,
    (int) treasureStage,  // how often the player has been through all treasures
    (String) treasureId,
    (Ref<TreasureDeckFixed>) treasureDeck,
    (Map<String, Ref<TreasureProgressData>>) treasureProgress,
    (int) treasureBattles,  // free battles left
    (int64_t) resetTreasureBattlesTime,
    (int) treasureBattlesAttempt);  // battles bought; sets the price of the next
MESSAGE(SetTreasureBattlesArgs,
    (int) treasureBattles,
    (int64_t) resetTreasureBattlesTime,
    (int) treasureBattlesAttempt);
MESSAGE(ResetTreasureBattleTimerArgs,
    (int) treasureBattles,
    (int64_t) resetTreasureBattlesTime,
    (int) treasureBattlesAttempt);
MESSAGE(GameResultTreasureBattleArgs,
    (int) treasureStage,
    (String) treasureId,
    (Map<String, Ref<TreasureProgressData>>) treasureProgress,
    (int) rewardAmmo);

MESSAGE(GetTreasureRewardArgs, (String) treasureId);
MESSAGE(ReceiveTreasureRewardArgs,
    (String) oldTreasureId,
    (String) newTreasureId,
    (int) oldTreasureStage,
    (int) newTreasureStage,
    (Ref<LootFromChestData>) lootFromChest,
    (int) piggyBankPercentCharge,
    (int64_t) piggyBankCoolDown,
    (Map<String, Ref<TreasureProgressData>>) treasureProgress);

MESSAGE(SaveFirstTreasureDeckArgs, (Ref<TreasureDeckFixed>) treasureDeck);
MESSAGE(SetNewCardsInHandTreasureBattleArgs,
    (CardInfo::Nation) nation,
    (List<CardInfo::CardType>) cardsInHand,
    (CardInfo::CardType) newCardInHand,
    (CardInfo::CardType) oldCardInHand);  // None when there was room
MESSAGE(SetNewNationTreasureBattleArgs, (CardInfo::Nation) newNation);

// Carried by no method.
MESSAGE(AddQuestTreasureGetAmmoArgs, (int) count);

}
