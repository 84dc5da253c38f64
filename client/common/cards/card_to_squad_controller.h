#pragma once
#include "common/data/card.h"
#include "common/data/squad.h"
#include "engine/objects/class_table.h"

namespace Kestrova::Client {

// Which squad a card puts on the battlefield.
class CardToSquadController : public Object {
public:
    CLASS(CardToSquadController, Object)

    void SetCardToSquad(Map<CardInfo::CardType, SquadInfo::SquadType> squads) { cardToSquadListList = squads.Copy(); }
    SquadInfo::SquadType GetSquadTypeByCardTypeString(String cardTypeString) const;
    // Of several cards with the same squad, the first that the server named.
    CardInfo::CardType GetCardTypeBySquadType(SquadInfo::SquadType squadType) const;

    Map<CardInfo::CardType, SquadInfo::SquadType> cardToSquadListList;
};

}
