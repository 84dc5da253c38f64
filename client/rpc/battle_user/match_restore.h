#pragma once
#include "client/rpc/battle_user/arena_objects.h"
#include "client/rpc/battle_user/match_setup.h"
#include "client/rpc/battle_user/match_state.h"
#include "common/data/battle.h"
#include "common/data/card.h"
#include "common/data/squad.h"

namespace Kestrova::Client {

MESSAGE(CommanderCardRestoreArgs, (int) currentTicksCardCommander);  // ticks until the card can be played again
MESSAGE(FlagCapturingRestoreArgs,
    (BattleInfo::FlagType) flagType,
    (float) currentSeconds,
    (float) allSeconds,
    (bool) isToNeutral,
    (WarringGroup) warringGroup,  // who captures it
    (CardInfo::Nation) nation,
    (WarringGroup) currentWarringGroup);  // who holds it now
MESSAGE(FogOfWarRestoreArgs,
    (bool) isShowFogOfWar,
    (int) coolDownFogOfWar,
    (int) currentCoolDownFogOfWarTick,
    (bool) isHideFogOfWarForce);  // this match has no fog-of-war button
MESSAGE(GameplayEnvironmentArgs,
    (List<Ref<AidKitCreateArgs>>) aidKits,
    (List<Ref<FlameObjectCreateArgs>>) flame,
    (List<Ref<MineObjectCreateArgs>>) mines);
MESSAGE(SetBotNameArgs, (int) botRank, (int) botDifficulty, (CardInfo::Nation) nation);  // present only against a bot

// A running match as the server holds it. Every online match opens from one; after a pause another one
// brings it up to date.
MESSAGE(GetRestoreMatchDataArgs,
    (List<CardInfo::CardType>) cardsInHand,
    (CardInfo::CardType) commanderCard,
    (Ref<SetParametersArgs>) setParametersArgs,
    (Ref<SetInitialDataArgs>) setInitialDataArgs,
    (Ref<UpdateMobilPointsArgs>) updateMobilPointsArgs,
    (Ref<UpdateVictoryPointsArgs>) updateVictoryPointsArgs,
    (List<Ref<SquadRestoreInfo>>) squads,  // all of them: a squad that is not listed is gone
    (int) timeTickMatch,                   // ticks left of the stage
    (int) matchStage,                      // below 0 in the regular time, then as in GetMatchAddTimeArgs
    (List<int>) timeTickMatchByStage,      // the length of each stage, the regular time first
    (Map<String, Vector2>) flagPosition,   // under the flag type's name; flags not listed are removed
    (List<Ref<FlagCapturedArgs>>) flagCapturedArgs,
    (List<Ref<FlagCapturingRestoreArgs>>) flagCapturingRestoreArgs,
    (Ref<CommanderCardRestoreArgs>) commanderCardRestoreArgs,
    (Ref<GameplayEnvironmentArgs>) gameplayEnvironmentArgs,
    (Ref<SetBotNameArgs>) setBotNameArgs,
    (int) strick,
    (bool) isSpectator,
    (int64_t) newServerTime,  // in seconds, unlike other server times
    (Ref<FogOfWarRestoreArgs>) fogOfWarRestoreArgs,
    (int) spectatorsCount);

}
