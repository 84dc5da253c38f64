#include "client/common/improvements/improvement_lists.h"
#include "common/keyed_by_member.h"

namespace Kestrova::Client {

void ImprovementSquadListController::SetImprovementSquadList(Map<String, Ref<ImprovementSquadData>> squads) {
    improvementSquadList = KeyedByMember<SquadInfo::SquadType>(
        squads, "[SetImprovementSquadList][Error] Not found squadType {0} in Enum on client");
}

void ImprovementTacticalListController::SetImprovementTacticalList(Map<String, Ref<ImprovementTacticalData>> cards) {
    improvementTacticalList = KeyedByMember<CardInfo::CardType>(
        cards, "[SetImprovementTacticalList][Error] Not found cardType {0} in Enum on client");
}

void ImprovementGeneralListController::SetImprovementGeneralList(Map<String, Ref<ImprovementGeneralData>> generals) {
    improvementGeneralList = KeyedByMember<CardInfo::CardType>(
        generals, "[SetImprovementGeneralList][Error] Not found cardType {0} in Enum on client");
}

}
