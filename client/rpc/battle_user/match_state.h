#pragma once
#include "common/data/battle.h"
#include "common/data/card.h"
#include "common/data/squad.h"

namespace Kestrova::Client {

MESSAGE(UpdateHpBaseArgs, (int) baseSquadId, (float) baseHp);
MESSAGE(UpdateWaveNumberArgs, (int) num);
MESSAGE(UpdateMobilPointsArgs,
    (int) mobilizationPoints,
    (int) timeToRefill,  // ticks for one point; 0 leaves it as it is
    (int) timerValue,    // ticks of them already run
    (float) modifier);   // factor on timeToRefill: 0.5 refills twice as fast
MESSAGE(UpdateVictoryPointsArgs, (float) player, (float) enemy);
MESSAGE(FlyMobilePointsArgs, (Vector2) position, (int) countFlyMobilePoints);
MESSAGE(UpdateSpectatorsCountArgs, (int) count);

MESSAGE(FlagCapturedArgs,
    (BattleInfo::FlagType) flagType,
    (float) victoryPointsDrain,
    (WarringGroup) warringGroup,
    (CardInfo::Nation) nation,
    (Ref<SquadSpawnData>) squadSpawnData,  // a squad that the capture brings in by air
    (int) delaySpawn,
    (float) radiusVisibility,
    (bool) destroyPlane);  // its plane is shot down, and no squad arrives
MESSAGE(FlagCapturingArgs,
    (BattleInfo::FlagType) flagType,
    (float) seconds,  // until the flag has changed
    (bool) isToNeutral,
    (WarringGroup) warringGroup);
MESSAGE(FlagStopCapturingChangeArgs, (BattleInfo::FlagType) flagType);

MESSAGE(UpdateFowRadiusArgs, (int) squadId, (float) radius);
MESSAGE(SetBtnFogOfWarTimeArgs, (int) timeTicks);
MESSAGE(SetShowFogOfWarArgs, (bool) isShowFogOfWar);

}
