#include "client/arena/simulation/battle_simulation.h"
#include "client/arena/simulation/tutorial_squad.h"
#include "client/arena/simulation/tutorial_tactical_cards.h"
#include "client/rpc/battle_user/cards.h"
#include "client/rpc/battle_user/combat.h"
#include "client/rpc/battle_user/tactical.h"

namespace Kestrova::Client {

using CardType = CardInfo::CardType;

static TutorialSquad* Land(const PlayedTacticalCard& played, CardType squad, Vector2 place, bool isAttackEnable) {
    return played.battle.squads.AddSquad(
        CardActivationInfoWithPos(squad, place, 0), played.side,
        {.cardLevel = std::max(played.data->GetLevelSquad(played.level), 0),
         .isActive = false, .isAttackEnable = isAttackEnable});
}

TutorialTacticalRangersLanding::TutorialTacticalRangersLanding(const PlayedTacticalCard& played, Vector2 place)
    : TutorialTacticalCard(played) {
    constexpr int TicksInTheAir = 30;
    auto* squad = Land(played, CardType::DeployRookie, place, true);
    if (!squad) return;
    bool isPlayers = played.side == WarringGroup::Player;
    if (isPlayers) battle.Tell("PlayTacticalSquadCardAtPos", New<PlayTacticalSquadCardAtPosArgs>(
        played.type, squad->squadId, squad->spawnData->squadCombatants, played.side,
        squad->spawnData->squadSpawnPosition));
    battle.After(TicksInTheAir, [=, this] {
        if (isPlayers) battle.Tell("PlaySpawnCard", New<PlaySpawnCardArgs>(squad->spawnData, played.side));
        if (squad->isRemoved) return;
        battle.squads.UpdateFowRadius(squad->squadId, squad->radiusVisibility);
        squad->isActive = true;
    });
}

// The scene shows how long it is still being built. It hears of the player's side even if the tower is the enemy's.
TutorialTacticalWatchtower::TutorialTacticalWatchtower(const PlayedTacticalCard& played, Vector2 place)
    : TutorialTacticalCard(played), squad(Land(played, CardType::DeployWatchtower, place, false)) {
    if (!squad) return;
    auto& data = *squad->spawnData;
    data.waitingTimeTicks = squad->waitingTimeTicks;
    if (squad->squadDifferences) data.selfDamagePercent = squad->squadDifferences->GetSelfDamagePercent(squad->level);
    battle.Tell("PlaySpawnCard", New<PlaySpawnCardArgs>(squad->spawnData, WarringGroup::Player));
    if (squad->waitingTimeTicks > 0) battle.Tick.Add(this, &TutorialTacticalWatchtower::OnTick);
    else SetActiveAndAttackEnable();
}

void TutorialTacticalWatchtower::OnTick() {
    if (--squad->waitingTimeTicks > 0) return;
    battle.Tick.Remove(this, &TutorialTacticalWatchtower::OnTick);
    if (!squad->isRemoved) SetActiveAndAttackEnable();
}

void TutorialTacticalWatchtower::SetActiveAndAttackEnable() {
    squad->isActive = squad->isAttackEnabled = true;
    battle.squads.UpdateFowRadius(squad->squadId, squad->radiusVisibility);
    battle.Tell("SetSquadAttackEnabled", New<SetSquadAttackEnabledArgs>(squad->squadId));
}

}
