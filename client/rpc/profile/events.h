#pragma once
#include "client/rpc/profile/battle_result.h"
#include "common/data/battle.h"
#include "common/data/event.h"
#include "common/data/event_records.h"
#include "common/data/loot.h"
#include "common/data/reward.h"

namespace Kestrova::Client {

// The menu event: "DeathTime" (hold out as long as you can), "Alps" (a chain of stages) or "Rates" (leagues).
MESSAGE(SetNewEventArgs,
    (Ref<PlayerEventProfileFixed>) playerEventProfile,
    (List<Ref<RewardElement>>) rewardList,  // a reward for each stage
    (int64_t) serverTime);
MESSAGE(SetEventRatesPriceArgs, (List<int>) priceList);  // the price of each league
MESSAGE(UpdateDtBestTimesArgs, (List<Ref<DeathTimeTopItem>>) dtBestTimes);

MESSAGE(GameResultEventDeathTimeArgs,
    (Ref<PlayerEventInfoProfile>) eventInfo,
    (List<Ref<RewardElement>>) rewardList,
    (int) bestTime,  // in seconds, like currentTime
    (int) currentTime,
    (List<int>) stagesUnlockList,  // stages whose reward this battle unlocked, from 0
    (List<Ref<UsageCardDeckElement>>) opponentDeck);
MESSAGE(GameResultEventAlpsArgs,
    (Ref<PlayerEventInfoProfile>) eventInfo,
    (Ref<RewardElement>) reward,
    (GameResults) result,
    (int) stage,         // stages won so far
    (int) tryCostEvent,  // unused; the price of the next attempt is tryEventCost
    (List<Ref<UsageCardDeckElement>>) opponentDeck,
    (int) tryEventCost);
MESSAGE(GameResultEventRatesArgs,
    (Ref<PlayerEventInfoProfile>) eventInfo,
    (Ref<RewardElement>) reward,
    (GameResults) result,
    (int) stage,
    (int) medals,
    (int) tryCost,
    (int) dogTagsReward,
    (int) dogTagsAll,  // the player's dog tags from now on
    (List<Ref<UsageCardDeckElement>>) opponentDeck);

// The events of the event arenas, under their names.
MESSAGE(SendGameEventArgs, (Map<String, Ref<GameEventProfile>>) gameEvent);
MESSAGE(SetGameEventDataArgs, (Map<String, Ref<GameEventProfile>>) gameEvent);
MESSAGE(GetLootByGameEventWinArgs, (String) nameGameEvent);
MESSAGE(ShowGameEventWinRewordArgs, (String) nameGameEvent, (Ref<LootFromChestData>) lootFromChestData);

}
