#pragma once
#include "common/base_behaviour.h"
#include "common/data/card.h"
#include "engine/ui/image.h"
#include "engine/ui/text.h"
#include "framework/injection/reference.h"

namespace Kestrova::Client {

// What a commander always does for the deck, in a card's window: "Infantry has more hit points +10%".
class GeneralPassiveEffectMetric : public BaseBehaviour {
public:
    CLASS(GeneralPassiveEffectMetric, BaseBehaviour)
    NEEDS(
        (Reference<class ReferencesContainers>) _referencesContainers,
        (class ImprovementGeneralListController*) _improvementGeneralList)
    FIELDS((Link<Image>) icon, (Link<Text>) description)

    void Init() { BuildUp(); }
    void Show(CardInfo::CardType card);  // hides it for a card that is no commander's
    void Hide() { object->SetActive(false); }

    // The number behind the description.
    String GetGeneralPassiveEffectMetricText(CardInfo::CardType card) const;
};

}
