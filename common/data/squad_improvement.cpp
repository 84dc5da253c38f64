#include "common/data/squad_improvement.h"
#include "base/log/log.h"

namespace Kestrova::Client {

CardInfo::CardType SquadDifferences::GetSpawnSquadCardType() const {
    auto cardType = CardInfo::CardType::None;
    TryParse(spawnSquadCardType, cardType);
    return cardType;
}

float ImprovementSquadData::GetDamageAttackForce(int level) const {
    bool isForced = squadDifferences && !squadDifferences->damageAttackForce.IsNull() &&
                    !squadDifferences->damageAttackForce.IsEmpty();
    return isForced ? squadDifferences->GetDamageAttackForce(level) : GetDamageAttack(level);
}

CardInfo::CardType ImprovementSquadData::GetSquadCardTypeSpawn() const {
    return squadDifferences ? squadDifferences->GetSpawnSquadCardType() : CardInfo::CardType::None;
}

SquadInfo::UnitType ImprovementSquadData::GetUnitType() const {
    auto unitType = SquadInfo::UnitType::None;
    if (!TryParse(type, unitType)) Log::Error("No UnitType");
    return unitType;
}

ImprovementSquadDataEntry ImprovementSquadData::GetImprovementSquadDataEntry(int level) const {
    return {
        .hp = GetHp(level),
        .armor = GetArmor(level),
        .damageAttack = GetDamageAttack(level),
        .attackDelay = GetAttackDelay(level),
        .speed = GetSpeed(level),
        .radiusAttackMin = GetRadiusAttackMin(level),
        .radiusAttack = GetRadiusAttack(level),
        .radiusVisibility = GetRadiusVisibility(level),
        .splash = GetSplash(level),
        .isHeavy = GetIsHeavy(level),
        .type = type,
        .sizeRadius = sizeRadius,
        .factorCapture = factorCapture,
        .target = target,
    };
}

}
