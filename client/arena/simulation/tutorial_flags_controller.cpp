#include "client/arena/simulation/tutorial_flags_controller.h"
#include "client/arena/simulation/battle_simulation.h"
#include "client/arena/simulation/flag_object.h"
#include "client/arena/simulation/sides.h"

namespace Kestrova::Client {

TutorialFlagsController::TutorialFlagsController(BattleSimulation& battle) : battle(battle) {
    for (auto& flag : battle.setup.arena->flagsPosition)
        if (battle.rules->HasFlag(flag->flagType)) flagsPositions.Add(flag->flagType, flag->position);
}

void TutorialFlagsController::Init() {
    List<Ref<GameState::Flag>> flags;
    for (auto& info : battle.setup.arena->flags)
        if (battle.rules->HasFlag(info->flagType)) flags.Add(New<GameState::Flag>(*info));
    battle.state.InitFlags(flags);
    if (!battle.rules->FlagsCanBeTaken()) return;
    for (auto& [type, position] : flagsPositions) {
        auto state = battle.state.GetFlag(type);
        auto info = battle.setup.arena->flags.Find([&](auto& info) { return info->flagType == type; });
        if (!state) continue;
        state->position = position;
        flagObjects.push_back(&battle.Make<FlagObject>(battle, state, info));
    }
}

Vector2 TutorialFlagsController::GetFlagPosByLane(BattleInfo::Lane lane, WarringGroup side) const {
    if (lane == BattleInfo::Lane::None) return {};
    return battle.state.GetFlag(GetFlagTypeByLane(lane, side))->position;
}

}
