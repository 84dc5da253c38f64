#pragma once
#include "common/data/battle.h"
#include "common/data/card.h"
#include "common/data/levels.h"

namespace Kestrova::Client {

// What a tactical card does at each level.
MESSAGE(TacticalDifferences,
    (List<float>) actionTime,  // seconds
    (List<float>) damageAttackZone,
    (List<float>) percentReduction,
    (List<int>) quantity,
    (List<float>) attackRadius,
    (List<float>) actionRadius,
    (CardInfo::CardType) squadCardType,  // the squad that the card lands
    (List<int>) levelSquad,              // that squad's level, counted from 1
    (List<float>) heal,
    (float) powerUp,
    (float) powerDown,
    (List<int>) additionalMobilPoints,
    (bool) ignoreArmor);

// The effect of a type of tactical card.
struct ImprovementTacticalData : Record {
    RECORD(ImprovementTacticalData,
        (float) radiusAction,
        (float) delayTime,  // seconds until the effect starts
        (Ref<TacticalDifferences>) tacticalDifferences,
        (WarringGroup) warringGroup,  // whom it hits: Enemy the opponent, anything else the player's own side
        (List<String>) target)        // unit types that it affects

    float GetActionTime(int level) const { return Effect(level, &TacticalDifferences::actionTime); }
    float GetDamageAttackZone(int level) const { return Effect(level, &TacticalDifferences::damageAttackZone); }
    float GetPercentReduction(int level) const { return Effect(level, &TacticalDifferences::percentReduction); }
    float GetHeal(int level) const { return Effect(level, &TacticalDifferences::heal); }
    int GetAdditionalMobilPoints(int level) const { return Effect(level, &TacticalDifferences::additionalMobilPoints); }
    // Counted from 0, like all levels here; -1 when the card lands no squad.
    int GetLevelSquad(int level) const { return Effect(level, &TacticalDifferences::levelSquad) - 1; }
    // None for DeployBase too, since no card lands a base.
    CardInfo::CardType GetSquadCardType() const;
    float GetPowerUp() const { return FieldOf(tacticalDifferences, &TacticalDifferences::powerUp); }
    float GetPowerDown() const { return FieldOf(tacticalDifferences, &TacticalDifferences::powerDown); }
    bool GetIgnoreArmor() const { return FieldOf(tacticalDifferences, &TacticalDifferences::ignoreArmor); }

private:
    template <class T> T Effect(int level, List<T> TacticalDifferences::*values) const {
        return AtLevel(level, tacticalDifferences, values);
    }
};

}
