#pragma once
#include "common/base_behaviour.h"

namespace Engine { class Text; }

namespace Kestrova::Client {

class GeneralPassiveEffectMetric;

// What the player's first commander can do, on the card that the guide brings into the deck.
class MenuTutorialGeneralProperties : public BaseBehaviour {
public:
    CLASS(MenuTutorialGeneralProperties, BaseBehaviour)
    NEEDS((class ImprovementGeneralListController*) _improvementGeneralList)
    FIELDS(
        (Link<Text>) level,
        (Link<GeneralPassiveEffectMetric>) passiveEffect,
        (Link<Text>) metricTypeActionTime,
        (Link<Text>) metricTypeCoolDown)

    void OnBegin() override;
};

}
