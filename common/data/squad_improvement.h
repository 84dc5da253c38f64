#pragma once
#include <limits>
#include "common/data/card.h"
#include "common/data/levels.h"
#include "common/data/squad.h"

namespace Kestrova::Client {

// What only some squads have. Lists hold a value for each level.
struct SquadDifferences : Record {
    RECORD(SquadDifferences,
        (List<float>) explosionDamage,
        (List<float>) radiusAction,
        (List<float>) actionTime,  // seconds
        (bool) isSplashBomb,
        (List<int>) countActions,
        (int) squadCardPriceModifier,
        (int) tacticalCardPriceModifier,
        (bool) shotOnCreate,
        (bool) shotOnDead,
        (List<float>) damageAttackForce,  // replaces the squad's damageAttack
        (String) spawnSquadCardType,      // name of the card whose squad this squad spawns
        (List<int>) levelSpawnSquad,
        (bool) isInvisible,
        (List<float>) powerDownArmor,
        (List<float>) healPercent,
        (List<float>) heal,
        (int) waitingTime,  // seconds
        (List<float>) selfDamagePercent,
        (List<int>) additionalMobilPoints,
        (List<float>) percentReduction,
        (List<float>) delayBetweenDamage,
        (bool) ignoreArmor,
        (List<float>) powerUp,
        (bool) stunAttack,
        (bool) disableDirectControl)  // the player can't steer the squad

    // What a level has that isn't set, where 0 could be meant.
    static constexpr float NoFloat = std::numeric_limits<float>::lowest();
    static constexpr int NoInt = std::numeric_limits<int>::lowest();

    float GetExplosionDamageByIndex(int level) const { return AtLevel(level, explosionDamage); }
    float GetRadiusActionByIndex(int level) const { return AtLevel(level, radiusAction); }
    int GetCountActionsByIndex(int level) const { return AtLevel(level, countActions); }
    float GetActionTimeByIndex(int level) const { return AtLevel(level, actionTime); }
    float GetActionTimeTickByIndex(int level) const { return AtLevel(level, actionTime) * 10; }
    float GetPercentReductionByIndex(int level) const { return AtLevel(level, percentReduction); }
    float GetPowerDownArmorByIndex(int level) const { return AtLevel(level, powerDownArmor, NoFloat); }
    float GetHealPercentByIndex(int level) const { return AtLevel(level, healPercent, float(NoInt)); }
    float GetHealByIndex(int level) const { return AtLevel(level, heal, NoFloat); }
    float GetSelfDamagePercent(int level) const { return AtLevel(level, selfDamagePercent); }
    float GetDamageAttackForce(int level) const { return AtLevel(level, damageAttackForce, NoFloat); }
    int GetAdditionalMobilPoints(int level) const { return AtLevel(level, additionalMobilPoints, NoInt); }
    int GetLevelSpawnSquadByIndex(int level) const { return AtLevel(level, levelSpawnSquad, NoInt); }
    float GetDelayBetweenDamage(int level) const { return AtLevel(level, delayBetweenDamage); }
    int GetWaitingTimeTicks() const { return waitingTime * 10; }
    CardInfo::CardType GetSpawnSquadCardType() const;
};

// One level's values of a squad, for those who change them without touching the table.
struct ImprovementSquadDataEntry {
    float hp = 0;
    float armor = 0;
    float damageAttack = 0;
    float attackDelay = 0;
    float speed = 0;
    float radiusAttackMin = 0;
    float radiusAttack = 0;
    float radiusVisibility = 0;
    float splash = 0;
    bool isHeavy = false;
    int combatantsCount = 0;  // stays 0, like the delay: readers ask the squad's own record
    float delayTime = 0;
    String type;
    float sizeRadius = 0;
    float factorCapture = 0;
    List<String> target;
};

// How strong a type of squad is. Lists hold a value for each level.
struct ImprovementSquadData : Record {
    RECORD(ImprovementSquadData,
        (List<float>) hp,
        (List<float>) armor,
        (List<float>) damageAttack,
        (List<float>) attackDelay,
        (List<float>) speed,
        (List<float>) radiusAttackMin,
        (List<float>) radiusAttack,
        (List<float>) radiusVisibility,
        (List<float>) splash,
        (List<bool>) isHeavy,
        (int) combatantsCount,
        (String) type,       // name of a SquadInfo::UnitType
        (float) delayTime,
        (Ref<SquadDifferences>) squadDifferences,
        (float) sizeRadius,
        (float) factorCapture,
        (List<String>) target)  // unit types that it attacks

    float GetHp(int level) const { return AtLevel(level, hp); }
    float GetArmor(int level) const { return AtLevel(level, armor); }
    float GetDamageAttack(int level) const { return AtLevel(level, damageAttack); }
    float GetAttackDelay(int level) const { return AtLevel(level, attackDelay); }
    float GetSpeed(int level) const { return AtLevel(level, speed); }
    float GetRadiusAttackMin(int level) const { return AtLevel(level, radiusAttackMin); }
    float GetRadiusAttack(int level) const { return AtLevel(level, radiusAttack); }
    float GetRadiusVisibility(int level) const { return AtLevel(level, radiusVisibility); }
    float GetSplash(int level) const { return AtLevel(level, splash); }
    bool GetIsHeavy(int level) const { return AtLevel(level, isHeavy); }

    float GetHeal(int level) const { return Special(level, &SquadDifferences::healPercent); }
    float GetPercentReduction(int level) const { return Special(level, &SquadDifferences::percentReduction); }
    int GetAdditionalMobilPoints(int level) const { return Special(level, &SquadDifferences::additionalMobilPoints); }
    float GetActionTime(int level) const { return Special(level, &SquadDifferences::actionTime); }
    float GetRadiusAction(int level) const { return Special(level, &SquadDifferences::radiusAction); }
    float GetCountActions(int level) const { return Special(level, &SquadDifferences::countActions); }
    float GetExplosionDamage(int level) const { return Special(level, &SquadDifferences::explosionDamage); }
    float GetPowerUp(int level) const { return Special(level, &SquadDifferences::powerUp); }
    float GetPowerDownArmor(int level) const { return Special(level, &SquadDifferences::powerDownArmor); }
    float GetSelfDamagePercent(int level) const { return Special(level, &SquadDifferences::selfDamagePercent); }
    float GetDelayBetweenDamage(int level) const { return Special(level, &SquadDifferences::delayBetweenDamage); }
    float GetDamageAttackForce(int level) const;

    int GetWaitingTimeSeconds() const { return FieldOf(squadDifferences, &SquadDifferences::waitingTime); }
    int GetWaitingTimeTicks() const { return GetWaitingTimeSeconds() * 10; }
    bool GetShotOnCreate() const { return FieldOf(squadDifferences, &SquadDifferences::shotOnCreate); }
    bool GetShotOnDead() const { return FieldOf(squadDifferences, &SquadDifferences::shotOnDead); }
    bool GetIgnoreArmor() const { return FieldOf(squadDifferences, &SquadDifferences::ignoreArmor); }
    CardInfo::CardType GetSquadCardTypeSpawn() const;
    SquadInfo::UnitType GetUnitType() const;
    ImprovementSquadDataEntry GetImprovementSquadDataEntry(int level) const;

private:
    template <class T> T Special(int level, List<T> SquadDifferences::*values) const {
        return AtLevel(level, squadDifferences, values);
    }
};

}
