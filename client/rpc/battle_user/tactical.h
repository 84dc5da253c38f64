#pragma once
#include "common/data/battle.h"
#include "common/data/card.h"
#include "common/data/squad.h"

namespace Kestrova::Client {

MESSAGE(PlayTacticalCardWithPosListArgs,
    (CardInfo::CardType) cardType,
    (List<Vector2>) posList,
    (int) cardLevel,
    (WarringGroup) warringGroup);
MESSAGE(PlayTacticalSquadCardAtPosArgs,
    (CardInfo::CardType) cardType,
    (int) squadId,  // this squad arrives later, by PlaySpawnCard
    (List<Ref<CombatantSpawnData>>) squadCombatants,  // shown until then
    (WarringGroup) warringGroup,
    (Vector2) pos);
MESSAGE(NoPlayTacticalDestroyPlaneArgs, (CardInfo::CardType) cardType, (Vector2) pos, (WarringGroup) warringGroup);
MESSAGE(SendTacticalHeadShotPosArgs, (Vector2) position, (float) time, (WarringGroup) warringGroup);  // time in seconds
MESSAGE(SendTacticalHeadShotSquadArgs, (int) squadId, (float) time, (WarringGroup) warringGroup);  // time in seconds

// Percentages are of each combatant's full health, from 0 to 100.
MESSAGE(HealArgs, (List<int>) squadsList, (float) healCount);
MESSAGE(HealPercentArgs, (List<int>) squadsList, (float) percentHeal);
MESSAGE(MassDamageArgs, (List<int>) squadIdList, (float) damagePercent);
MESSAGE(InfantryOperationsArgs, (List<int>) squadDamagedBase, (float) damage);

}
