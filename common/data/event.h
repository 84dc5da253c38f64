#pragma once
#include "common/data/deck.h"

namespace Kestrova::Common::Data {

struct EventInfo : Record {
    RECORD(EventInfo)

    MEMBER_ENUM(StatusEvents, NotPublished, PublishedButNotStarted, Started, Win)
};
ENUM(EventRewardState, Locked, Unlocked, Taken, Failed)

MESSAGE(PlayerEventInfoProfile,
    (int64_t) timeUpdateEvent,  // the event's end
    (String) eventId);          // "DeathTime", "Alps" or "Rates"
MESSAGE(EventNextInfo,
    (String) eventId,  // "None" when there is no next event
    (int64_t) timeStart);
MESSAGE(PlayerEventRewardState, (int) stage, (bool) isTaken, (EventRewardState) state);

// Where the player stands in the running event.
MESSAGE(PlayerEventProfileFixed,
    (Ref<PlayerEventInfoProfile>) eventInfo,
    (List<Ref<PlayerEventRewardState>>) eventRewardStateList,  // by stage
    (int) battlePoints,
    (int) bestTime,  // in "DeathTime"
    (int) currentStage,
    (int) medals,        // in "Rates"
    (int) tryEventCost,  // dog tags
    (Ref<EventNextInfo>) eventNextInfo,
    (List<Ref<DeckData>>) botDecksList);  // by stage

}
