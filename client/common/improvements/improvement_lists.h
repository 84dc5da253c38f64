#pragma once
#include "common/data/general_improvement.h"
#include "common/data/squad_improvement.h"
#include "common/data/tactical_improvement.h"
#include "engine/objects/class_table.h"

namespace Kestrova::Client {

// The strength of every squad, tactical card and commander, from the login. Nobody changes these records.

class ImprovementSquadListController : public Object {
public:
    CLASS(ImprovementSquadListController, Object)

    void SetImprovementSquadList(Map<String, Ref<ImprovementSquadData>> squads);

    Map<SquadInfo::SquadType, Ref<ImprovementSquadData>> improvementSquadList;
};

class ImprovementTacticalListController : public Object {
public:
    CLASS(ImprovementTacticalListController, Object)

    void SetImprovementTacticalList(Map<String, Ref<ImprovementTacticalData>> cards);

    Map<CardInfo::CardType, Ref<ImprovementTacticalData>> improvementTacticalList;
};

class ImprovementGeneralListController : public Object {
public:
    CLASS(ImprovementGeneralListController, Object)

    void SetImprovementGeneralList(Map<String, Ref<ImprovementGeneralData>> generals);
    Ref<ImprovementGeneralData> GetImprovementGeneralData(CardInfo::CardType id) const {  // none for other cards
        return improvementGeneralList.Get(id);
    }

    Map<CardInfo::CardType, Ref<ImprovementGeneralData>> improvementGeneralList;
};

}
