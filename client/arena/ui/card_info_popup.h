#pragma once
#include "common/base_behaviour.h"

namespace Kestrova::Client {

namespace Arena { class CardVisualizer; }
class MetricContentSmall;

// Says over a card of the hand what it can do, while the player holds it.
class CardInfoPopup : public BaseBehaviour {
public:
    CLASS(CardInfoPopup, BaseBehaviour)
    FIELDS(
        (Link<SceneObject>) popupActive,
        (Link<SceneObject>) trTag,          // points at the card
        (Link<SceneObject>) showContainer,  // the box, which stays on the screen
        (Link<MetricContentSmall>) metricContent)

    void Show(const Arena::CardVisualizer& card);
    void Hide();

private:
    bool _isShown = false;
};

}
