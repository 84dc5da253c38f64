#include "client/arena/simulation/battle_simulation.h"
#include "client/arena/simulation/tutorial_squad.h"
#include "client/arena/simulation/tutorial_tactical_cards.h"
#include "client/rpc/battle_user/cards.h"
#include "client/rpc/battle_user/combat.h"
#include "client/rpc/battle_user/tactical.h"

namespace Kestrova::Client {

TutorialTacticalLanding::TutorialTacticalLanding(const PlayedTacticalCard& played, Vector2 place)
    : TutorialTacticalCard(played), squadType(battle.setup.cardToSquad[played.type]), place(place) {
    auto& type = *battle.setup.squadTypes[squadType];
    constexpr int NoId = -1;  // who comes has none yet
    auto free = battle.squads.GetFreePosition(NoId, place, type.sizeRadius);
    if (free != NoPoint) this->place = free;
    auto unit = type.GetUnitType();
    bool isBuilding = unit == SquadInfo::UnitType::Building || unit == SquadInfo::UnitType::FlyingBuilding;
    if (isBuilding) Build();
    else if (battle.squads.GetDestroyPlane(played.side))
        battle.Tell("NoPlayTacticalDestroyPlane",
                    New<NoPlayTacticalDestroyPlaneArgs>(played.type, place, played.side));
    else if (played.side == WarringGroup::Enemy && battle.rules->EnemiesLandAtOnce()) Land();
    else Drop();
}

TutorialSquad& TutorialTacticalLanding::AddSquad(SquadArrival arrival) {
    arrival.cardLevel = std::max(played.data->GetLevelSquad(played.level), 0);
    arrival.isSendSquad = false;
    arrival.isFindNewPos = false;  // who lands comes where he was seen to jump, whoever is there by now
    return battle.squads.AddNeededSquad(CardActivationInfoWithPos(played.type, place, 0), played.side, arrival);
}

constexpr int TicksInTheAir = 30;

// Until they have landed, they are nobody whom a shell could hit.
void TutorialTacticalLanding::Drop() {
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

// They stand there, but only act when they would have landed.
void TutorialTacticalLanding::Land() {
    auto& squad = AddSquad({.isActive = false});
    squad.spawnData->isAttackEnabled = true;
    battle.Tell("PlaySpawnCard", New<PlaySpawnCardArgs>(squad.spawnData, played.side));
    battle.After(TicksInTheAir, [&squad, this] {
        if (squad.isRemoved) return;
        squad.isActive = true;
        battle.squads.UpdateFowRadius(squad.squadId, squad.radiusVisibility);
    });
}

// The scene shows how long it takes.
void TutorialTacticalLanding::Build() {
    auto* squad = &AddSquad({.isActive = false});
    auto& data = *squad->spawnData;
    if (battle.rules->CardsTellTimeToBuild()) squad->waitingTimeTicks = int(played.data->delayTime * 10);
    data.waitingTimeTicks = squad->waitingTimeTicks;
    data.selfDamagePercent = battle.setup.squadTypes[squadType]->GetSelfDamagePercent(squad->level);
    battle.Tell("PlaySpawnCard", New<PlaySpawnCardArgs>(squad->spawnData, played.side));
    auto& timer = battle.Make<TickTimer>(battle.Tick, [=] {
        if (!squad->isRemoved) squad->Wake();
    });
    timer.changedCallback = [=](int left) { squad->waitingTimeTicks = left + 1; };
    timer.Start(data.waitingTimeTicks - 1);
}

}
