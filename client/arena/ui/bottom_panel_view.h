#pragma once
#include "common/base_behaviour.h"
#include "common/data/card.h"

namespace Kestrova::Client {

namespace Arena { class CardVisualizer; }

// The player's hand of cards.
class BottomPanelView : public BaseBehaviour {
public:
    CLASS(BottomPanelView, BaseBehaviour)
    FIELDS(
        (Link<SceneObject>) rectTransformPanel,
        (Link<SceneObject>) leftLaneContainer,
        (Link<SceneObject>) centerLaneContainer,
        (Link<SceneObject>) rightLaneContainer)

    Link<Arena::CardVisualizer> takenCard;  // under the player's finger
    void ResetCardPriceModifier(CardInfo::CardType) {}
};

}
