#pragma once
#include "common/data/card.h"
#include "common/data/chest.h"
#include "common/data/deck.h"
#include "common/data/event.h"

namespace Kestrova::Client {

MESSAGE(EventInfoPlayer, (CardInfo::Nation) nation);

MESSAGE(ConditionReceiveEvent,
    (int) reachLevel,
    (int64_t) startsFromDate);

MESSAGE(EventEntryCondition,
    (int) countAmmoToStartEvent,
    (int) countDogTagsToStartEvent);

MESSAGE(RewardForWinEvent, (Ref<ChestData>) chestData);

// A game event: who gets it, what entering costs and what winning gives.
MESSAGE(EventArenaData,
    (String) eventName,
    (String) arenaKey,
    (Map<String, Ref<DeckData>>) cards,
    (EventInfo::StatusEvents) statusEvents,
    (Map<String, Ref<EventInfoPlayer>>) eventInfoPlayer,
    (Ref<ConditionReceiveEvent>) conditionReceiveEvent,
    (Ref<EventEntryCondition>) eventEntryCondition,
    (Ref<RewardForWinEvent>) rewardForWinEvent);

}
