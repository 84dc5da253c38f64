#pragma once
#include "base/values/record.h"

namespace Kestrova::Client {

MESSAGE(MoveToPointArgs, (int) squadId, (Vector2) point);
MESSAGE(MoveStopArgs, (int) squadId, (Vector2) position);

MESSAGE(CombatantShotArgs, (int) attackingSquadId, (int) targetSquadId);
MESSAGE(CombatantShotForceArgs, (int) attackingSquadId, (int) targetSquadId);
MESSAGE(TargetLostArgs, (int) squadId);
MESSAGE(SendSquadDamageSplashArgs, (List<int>) squadId, (float) damage, (bool) ignoreArmor);  // squadId is a list
MESSAGE(SendSquadCombatantDamageArgs, (int) squadId, (int) combatantId, (float) damage);
MESSAGE(TeslaTankAttackArgs,
    (int) attackingSquadId,
    (List<int>) attackedSquadsId,  // in the order of the chain
    (float) startDamage,
    (float) percentReduction,  // of startDamage, at each further squad
    (float) stunTime,          // in seconds, like delayTime
    (float) delayTime);

MESSAGE(SetSquadAttackEnabledArgs, (int) squadId);
MESSAGE(SetIsAttackEnabledOnSquadsArgs, (List<int>) squadList, (bool) flag);
MESSAGE(ResetZeppelinHpArgs, (int) squadId);

MESSAGE(CombatantDestroyArgs, (int) squadId);
MESSAGE(SquadDestroyArgs, (int) squadId);
MESSAGE(SquadPhantomDestroyArgs, (int) squadId);  // knocked out, but still there

}
