#pragma once
#include "common/data/card.h"
#include "common/data/clan.h"
#include "common/data/player_name_mode.h"
#include "common/data/reward.h"
#include "common/data/squad.h"

namespace Kestrova::Client {

// Times in battle messages count ticks of the battle clock, unless a field says seconds.
MESSAGE(SetParametersArgs,
    (float) tickLength,  // in seconds
    (int) waveLength,
    (int) waveCounter,
    (Ref<SquadSpawnData>) baseData,
    (List<Ref<SquadSpawnData>>) squadData,  // further squads on the arena, besides the base
    (String) namePlayer,
    (Ref<PlayerNameMode>) playerNameMode,
    (int) battlePointsPlayer,
    (String) clanNamePlayer,  // absent or empty without a clan
    (ClanInfo::BadgeType) clanBadgeTypePlayer,
    (List<CardInfo::CardType>) deckPlayer,
    (String) nameEnemy,
    (Ref<PlayerNameMode>) enemyNameMode,
    (int) battlePointsEnemy,
    (String) clanNameEnemy,
    (ClanInfo::BadgeType) clanBadgeTypeEnemy,
    (CardInfo::CardType) enemyCardCommanderType,
    (List<CardInfo::CardType>) deckEnemy);
// Mobilisation points at the start and at most, then the victory points of each side.
MESSAGE(SetInitialDataArgs, (int) initial, (int) cap, (float) points);
MESSAGE(GetMatchAddTimeArgs, (int) time, (int) matchStage);  // matchStage: 0 is added time, 1 sudden death

MESSAGE(InitTimeRewardArgs, (List<Ref<TimeReward>>) timeRewardList, (int) currentTick);
MESSAGE(InitTreasureBattleDataArgs, (int) currentTick, (int) currentAmmo);
MESSAGE(StartWithBotArgs, (int) playerLvl, (int) battlePoints, (int) difficulty);

}
