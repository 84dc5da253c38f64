#pragma once
#include "common/data/card_data.h"
#include "common/data/general_improvement.h"
#include "common/data/squad_improvement.h"
#include "common/data/tactical_improvement.h"

namespace Kestrova::Client {

// A card and what the server's tables say of it. A table without the card reads as all zeros.
struct CardStats {
    Ref<CardData> card;
    SquadInfo::SquadType squad = SquadInfo::SquadType::None;  // that the card brings along; a commander brings none
    Ref<ImprovementSquadData> ofSquad = New<ImprovementSquadData>();
    Ref<ImprovementTacticalData> ofTactical = New<ImprovementTacticalData>();
    Ref<ImprovementGeneralData> ofCommander = New<ImprovementGeneralData>();

    bool HasSquad() const { return squad != SquadInfo::SquadType::None; }
    bool IsTactical() const { return card->isTactical && !card->isCommander; }
    bool IsSplash(int level) const { return ofSquad->GetSplash(level) != 0; }
};

}
