#pragma once
#include <optional>
#include "common/base_behaviour.h"
#include "common/data/card.h"

namespace Kestrova::Client {

class CardToSquadController;
class ImprovementSquadListController;
class ImprovementTacticalListController;

// Knows what a played card does on the arena.
class CardController : public BaseBehaviour {
public:
    CLASS(CardController, BaseBehaviour)
    NEEDS(
        (CardToSquadController*) _cardToSquadController,
        (ImprovementSquadListController*) _improvementSquadListController,
        (ImprovementTacticalListController*) _improvementTacticalListController)

    bool isDrag = false;  // a card of the hand is under the finger

    std::optional<float> GetActionRadius(CardInfo::CardType cardType) const;  // none for a commander
    bool IsBuilding(CardInfo::CardType cardType) const;  // whether a tactical card puts one there

    void OnWake() override { BuildUp(); }
};

}
