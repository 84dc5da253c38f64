#include <algorithm>
#include "client/arena/simulation/battle_simulation.h"
#include "client/arena/simulation/ground.h"
#include "client/arena/simulation/tutorial_squad.h"

namespace Kestrova::Client {

void TutorialSquad::CheckLOS() {
    bool isSeen = !spawnData->isInvisible && std::ranges::any_of(battle.squads.squadsList, [&](auto* other) {
        return other->playerType != playerType && other->isActive &&
               Distance(other->position, position) <= other->optics;
    });
    if (isSeen == std::exchange(isVisible, isSeen) || overrideVisible) return;
    if (isSeen) battle.squads.NotifySquadIsSeen(playerType, squadId);
    else battle.squads.NotifySquadIsLost(playerType, squadId);
}

bool TutorialSquad::OverrideVisibleEnable(bool flag) {
    return std::exchange(overrideVisible, flag) != flag;
}

void TutorialSquad::UpdateFowRadius() {
    if (playerType != WarringGroup::Enemy && !GetIsDestroyed()) battle.squads.UpdateFowRadius(squadId, optics);
}

}
