#pragma once
#include "common/data/battle.h"
#include "engine/objects/class_table.h"

namespace Kestrova::Client {

// The rules of an arena on which a battle is simulated. Times are in ticks.
MESSAGE(FlagInfo,
    (BattleInfo::FlagType) flagType,
    (WarringGroup) playerType,  // who holds it at first
    (bool) isPlayerBase,
    (float) captureTime,
    (float) mobilizationPointsPeriodBonus,
    (float) victoryPointsDrain);
MESSAGE(SpawnInfo, (Vector2) start, (Vector2) end);  // where a lane's squads appear, and where they go
MESSAGE(FlagPosition, (BattleInfo::FlagType) flagType, (Vector2) position);
MESSAGE(ArenaInfo,
    (String) key,  // "arena_1"
    (String) name,
    (int) mobilizationPointsStart,
    (int) mobilizationPointsRefillPeriod,  // in the first battles the opponent's alone
    (int) mobilizationPointsCap,
    (int) victoryRefillPeriod,
    (List<Ref<FlagInfo>>) flags,
    (List<Ref<SpawnInfo>>) spawnInfo,  // the player's left, center and right lane, then the enemy's
    (Map<WarringGroup, Vector2>) spawnBases,
    (List<Ref<FlagPosition>>) flagsPosition,
    (int) battlePoints);

// They stand in content/arenas.json.
class ArenasList : public Object {
public:
    CLASS(ArenasList, Object)
    ArenasList();
    static List<Ref<ArenaInfo>> Read(std::string_view text);

    Ref<ArenaInfo> GetArenaInfoByKey(const String& key) const;  // or none
    Ref<ArenaInfo> GetCurrentArenaInfo() const { return GetArenaInfoByKey(currentArenaKey); }
    List<String> GetArenasKeys() const;

    List<Ref<ArenaInfo>> arenas;
    String currentArenaKey;
};

}
