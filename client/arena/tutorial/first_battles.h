#pragma once
#include "client/arena/simulation/player_points_controller.h"
#include "common/data/squad.h"

namespace Kestrova::Client {

// What is special about the first battles, from content/first_battles.json.
struct FirstBattles : Record {
    RECORD(FirstBattles,
        (Map<CardInfo::CardType, SquadInfo::SquadType>) cardToSquad,
        (List<Ref<HandOrder>>) hands)

    // The player's cards in the battle after this step, which counts like completedStepBattleTutorial. None later on.
    HandOrder Hand(int step) const { return step + 1 < hands.Count() ? *hands[step + 1] : HandOrder(); }
};

}
