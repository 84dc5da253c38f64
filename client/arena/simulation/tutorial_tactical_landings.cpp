#include "client/arena/simulation/battle_simulation.h"
#include "client/arena/simulation/tutorial_squad.h"
#include "client/arena/simulation/tutorial_tactical_cards.h"
#include "client/rpc/battle_user/cards.h"
#include "client/rpc/battle_user/combat.h"
#include "client/rpc/battle_user/tactical.h"

namespace Kestrova::Client {

TutorialTacticalLanding::TutorialTacticalLanding(const PlayedTacticalCard& played, Vector2 place)
    : TutorialTacticalCard(played), squadType(battle.setup.cardToSquad[played.type]), place(place) {
    auto unit = battle.setup.squadTypes[squadType]->GetUnitType();
    bool isBuilding = unit == SquadInfo::UnitType::Building || unit == SquadInfo::UnitType::FlyingBuilding;
    if (isBuilding) Build();
    else if (battle.squads.GetDestroyPlane(played.side))
        battle.Tell("NoPlayTacticalDestroyPlane",
                    New<NoPlayTacticalDestroyPlaneArgs>(played.type, place, played.side));
    else Drop();
}

TutorialSquad& TutorialTacticalLanding::AddSquad(SquadArrival arrival) {
    arrival.cardLevel = std::max(played.data->GetLevelSquad(played.level), 0);
    arrival.isSendSquad = false;
    return battle.squads.AddNeededSquad(CardActivationInfoWithPos(played.type, place, 0), played.side, arrival);
}

// Until they have landed, they are nobody whom a shell could hit.
void TutorialTacticalLanding::Drop() {
    constexpr int TicksInTheAir = 30;
    auto& type = *battle.setup.squadTypes[squadType];
    List<Ref<CombatantSpawnData>> soldiers;
    for (int id = 0; id < type.combatantsCount; ++id)
        soldiers.Add(New<CombatantSpawnData>(
            id, squadType, TutorialCombatant::PlaceOf(id, type.combatantsCount) * type.sizeRadius, 0.f, 0.f));
    int squadId = battle.squads.ReserveId();
    battle.Tell("PlayTacticalSquadCardAtPos",
                New<PlayTacticalSquadCardAtPosArgs>(played.type, squadId, soldiers, played.side, place));
    battle.After(TicksInTheAir, [=, this] {
        auto& squad = AddSquad({.squadId = squadId});
        battle.Tell("PlaySpawnCard", New<PlaySpawnCardArgs>(squad.spawnData, played.side));
        squad.UpdateFowRadius();
    });
}

// The scene shows how long it takes.
void TutorialTacticalLanding::Build() {
    auto* squad = &AddSquad({.isActive = false});
    int ticks = squad->waitingTimeTicks = squad->spawnData->waitingTimeTicks = int(played.data->delayTime * 10);
    battle.Tell("PlaySpawnCard", New<PlaySpawnCardArgs>(squad->spawnData, played.side));
    auto& timer = battle.Make<TickTimer>(battle.Tick, [=, this] {
        if (!squad->isRemoved) squad->Wake();
    });
    timer.changedCallback = [=](int left) { squad->waitingTimeTicks = left + 1; };
    timer.Start(ticks - 1);
}

}
