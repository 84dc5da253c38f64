#pragma once
#include "common/data/arenas_challenge.h"
#include "common/data/event_arena_data.h"
#include "engine/objects/class_table.h"

namespace Kestrova::Client {

class EventListController : public Object {
public:
    CLASS(EventListController, Object)

    void SetEventList(List<Ref<EventArenaData>> events) { listEventArenaData = events.Copy(); }

    List<Ref<EventArenaData>> listEventArenaData;
};

class ArenasChallengeParamsList : public Object {
public:
    CLASS(ArenasChallengeParamsList, Object)

    void SetParamsList(Ref<ArenasChallengeParams> params) {
        auto challenge = params ? params->arenasChallengeData : nullptr;
        intArenasChallengeParams = challenge ? challenge->battlePointsChallenge : Map<String, int>();
    }

    Map<String, int> intArenasChallengeParams;
};

}
