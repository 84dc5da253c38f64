#include "client/common/improvements/general_modification.h"
#include "base/log/log.h"
#include "client/common/cards/card_to_squad_controller.h"
#include "client/common/improvements/improvement_lists.h"

namespace Kestrova::Client {

using UnitType = SquadInfo::UnitType;

static UnitType UnitTypeOf(SquadInfo::SquadType squadType, const ImprovementSquadListController& squads) {
    auto squad = squads.improvementSquadList.Get(squadType);
    return squad ? squad->GetUnitType() : UnitType::None;
}

static float Factor(float percent) { return percent == 0 ? 1 : (percent + 100) / 100; }

GeneralModification::GeneralModification(CardToSquadController* cardToSquad, ImprovementSquadListController* squads,
                                         Ref<ImprovementGeneralData> general)
    : cardToSquad(cardToSquad), squads(squads) {
    if (general) {
        delayTime = general->delayTime;
        coolDown = general->cooldown;
        passive = general->generalDifferencesPassive;
    }
    if (!passive) passive = New<GeneralDifferencesPassive>();
}

float GeneralModification::GetHpModification() const { return Factor(passive->powerUpHp); }
float GeneralModification::GetFlagCaptureModification() const { return Factor(passive->powerUpFlagCapture); }
bool GeneralModification::IsEffectOnTarget(String target) const { return passive->target == target; }

int GeneralModification::GetPriceCardModification(String cardType) const {
    auto& target = passive->target;
    bool isDeployed = cardType.Contains("Deploy");
    bool isAffected = true;  // by a target that isn't told apart here, such as "All"
    if (target.Contains("Deploy") && !isDeployed) isAffected = false;
    else if (target.Contains("DeployInfantry")) isAffected = IsSquadOf(cardType, UnitType::Infantry);
    else if (target.Contains("DeployVehicles")) isAffected = IsSquadOf(cardType, UnitType::Vehicles);
    else if (target.Contains("DeployBuilding")) isAffected = IsSquadOf(cardType, UnitType::Building);
    else if (target.Contains("Tactical")) isAffected = cardType.Contains("Tactical");
    return isAffected ? passive->powerDownPriceCard : 0;
}

bool GeneralModification::IsSquadOf(const String& cardType, UnitType unitType) const {
    return UnitTypeOf(cardToSquad->GetSquadTypeByCardTypeString(cardType), *squads) == unitType;
}

Ref<ImprovementTacticalData> GeneralModification::AddTacticalCardEffect(Ref<ImprovementTacticalData> card) const {
    card->radiusAction += passive->powerUpRadiusAction;
    Log::Debug("updateRadius Tactical{0}", card->radiusAction);
    return card;
}

bool GeneralPassiveEffectInspector::IsCardForPassiveEffect(CardInfo::CardType generalType, Ref<CardData> card) const {
    auto general = generals->GetImprovementGeneralData(generalType);
    if (!general) return false;
    bool isDeployed = !card->isTactical && !card->isCommander;
    auto isSquadOf = [&](UnitType unitType) {
        auto squadType = cardToSquad->cardToSquadListList.Get(card->key, SquadInfo::SquadType::None);
        return isDeployed && UnitTypeOf(squadType, *squads) == unitType;
    };
    switch (general->GetTargetPassive()) {
        case GeneralInfo::TargetType::All: return true;
        case GeneralInfo::TargetType::Tactical: return card->isTactical && !card->isCommander;
        case GeneralInfo::TargetType::Deploy: return isDeployed;
        case GeneralInfo::TargetType::DeployVehicles: return isSquadOf(UnitType::Vehicles);
        case GeneralInfo::TargetType::DeployInfantry: return isSquadOf(UnitType::Infantry);
        default: return false;
    }
}

}
