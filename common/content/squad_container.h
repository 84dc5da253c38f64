#pragma once
#include "common/content/data_container.h"
#include "common/data/general_info.h"
#include "common/data/squad.h"

namespace Kestrova::Client {

ENTRY(SquadContainerData,
    (SquadInfo::SquadType) squadType,
    (const Picture*) squadIcon,
    (int) priority);  // of two squads that meet, the one with the higher number makes room
ENTRY(SquadTypeContainerData,
    (SquadInfo::UnitType) squadType,
    (String) squadTypeByTarget,  // the name of a TargetType, if one means this kind
    (String) squadTypeText);

// An icon for each squad, and what its kind is called.
struct SquadContainer : DataContainer {
    DATA(SquadContainer,
        (List<Ref<SquadContainerData>>) squadContainerData,
        (List<Ref<SquadTypeContainerData>>) squadTypeData)
    static constexpr const char* unknownType = "нет такого типа отряда";

    Ref<SquadContainerData> GetSquadContainerData(SquadInfo::SquadType squadType) const {
        return FindBy(&SquadContainerData::squadType, squadType, squadContainerData);
    }
    String GetSquadTypeText(SquadInfo::UnitType type) const {
        using Data = SquadTypeContainerData;
        return FindBy(&Data::squadType, type, squadTypeData, &Data::squadTypeText, unknownType);
    }
    String GetSquadTypeByTargetText(GeneralInfo::TargetType type) const {
        using Data = SquadTypeContainerData;
        return FindBy(&Data::squadTypeByTarget, NameOf(type), squadTypeData, &Data::squadTypeText, unknownType);
    }
};

}
