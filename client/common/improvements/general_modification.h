#pragma once
#include "common/data/card_data.h"
#include "common/data/general_improvement.h"
#include "common/data/squad.h"
#include "engine/objects/class_table.h"

namespace Kestrova::Client {

class CardToSquadController;
class ImprovementSquadListController;
struct ImprovementTacticalData;

// What the deck's commander changes about the other cards. Without a passive effect it changes nothing.
class GeneralModification {
public:
    GeneralModification(CardToSquadController* cardToSquad, ImprovementSquadListController* squads,
                        Ref<ImprovementGeneralData> general);

    float GetHpModification() const;           // a factor
    float GetFlagCaptureModification() const;  // a factor
    bool IsEffectOnTarget(String target) const;
    int GetPriceCardModification(String cardType) const;  // to take off the price of a card, given by its type's name
    float GetRadiusActionModification() const { return passive->powerUpRadiusAction; }  // to add
    float GetSpeedModification() const { return passive->powerUpSpeed; }
    // Widens the given record itself.
    Ref<ImprovementTacticalData> AddTacticalCardEffect(Ref<ImprovementTacticalData> card) const;

    float delayTime = 0;
    float coolDown = 0;

private:
    bool IsSquadOf(const String& cardType, SquadInfo::UnitType unitType) const;

    CardToSquadController* cardToSquad;
    ImprovementSquadListController* squads;
    Ref<GeneralDifferencesPassive> passive;
};

// Tells which cards a commander changes, for the screens that mark them.
class GeneralPassiveEffectInspector : public Object {
public:
    CLASS(GeneralPassiveEffectInspector, Object)
    NEEDS(
        (class ImprovementGeneralListController*) generals,
        (CardToSquadController*) cardToSquad,
        (ImprovementSquadListController*) squads)

    bool IsCardForPassiveEffect(CardInfo::CardType generalType, Ref<CardData> card) const;
};

}
