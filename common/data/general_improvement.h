#pragma once
#include "common/data/battle.h"
#include "common/data/general_info.h"
#include "common/data/levels.h"

namespace Kestrova::Client {

// What a commander does when called upon. Lists hold a value for each level.
MESSAGE(GeneralDifferencesActive,
    (List<float>) actionTime,  // seconds
    (List<float>) damageAttackZone,
    (List<float>) heal,
    (List<float>) powerUpAttack,
    (List<float>) powerUpArmor,
    (List<float>) powerUpPointsRefill,
    (bool) stan,
    (WarringGroup) warringGroup,
    (List<String>) target);  // unit types that it affects

// How a commander changes the other cards of the deck.
MESSAGE(GeneralDifferencesPassive,
    (float) powerUpHp,  // percent
    (float) powerUpRadiusAttack,
    (float) powerUpFlagCapture,  // percent
    (String) target,             // the cards that it changes: "All", "Tactical", "DeployInfantry" …
    (int) powerDownPriceCard,    // mobilisation points
    (float) powerUpRadiusAction,
    (float) powerUpSpeed);

// What a commander card is worth. GeneralModification applies it.
struct ImprovementGeneralData : Record {
    RECORD(ImprovementGeneralData,
        (float) delayTime,  // seconds until the active ability acts
        (float) cooldown,
        (Ref<GeneralDifferencesActive>) generalDifferencesActive,
        (Ref<GeneralDifferencesPassive>) generalDifferencesPassive)

    float GetActionTime(int level) const { return Active(level, &GeneralDifferencesActive::actionTime); }
    float GetHeal(int level) const { return Active(level, &GeneralDifferencesActive::heal); }
    int GetDamageAttackZone(int level) const { return int(Active(level, &GeneralDifferencesActive::damageAttackZone)); }
    float GetPowerUpAttack(int level) const { return Active(level, &GeneralDifferencesActive::powerUpAttack); }
    float GetPowerUpArmor(int level) const { return Active(level, &GeneralDifferencesActive::powerUpArmor); }
    float GetPowerUpPointsRefill(int level) const {
        return Active(level, &GeneralDifferencesActive::powerUpPointsRefill);
    }

    float GetPowerUpHp() const { return Passive(&GeneralDifferencesPassive::powerUpHp); }
    float GetPowerUpFlagCapture() const { return Passive(&GeneralDifferencesPassive::powerUpFlagCapture); }
    int GetPowerDownPriceCard() const { return Passive(&GeneralDifferencesPassive::powerDownPriceCard); }
    float GetPowerUpRadiusAction() const { return Passive(&GeneralDifferencesPassive::powerUpRadiusAction); }
    float GetPowerUpSpeed() const { return Passive(&GeneralDifferencesPassive::powerUpSpeed); }
    float GetPowerUpRadiusAttack() const { return Passive(&GeneralDifferencesPassive::powerUpRadiusAttack); }
    // All when no member of that name exists.
    GeneralInfo::TargetType GetTargetPassive() const;

private:
    float Active(int level, List<float> GeneralDifferencesActive::*values) const {
        return AtLevel(level, generalDifferencesActive, values);
    }
    template <class T> T Passive(T GeneralDifferencesPassive::*field) const {
        return FieldOf(generalDifferencesPassive, field);
    }
};

}
