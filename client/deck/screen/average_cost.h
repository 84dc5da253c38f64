#pragma once
#include "common/base_behaviour.h"
#include "engine/ui/group_fader.h"
#include "engine/ui/text.h"
#include "framework/injection/reference.h"

namespace Kestrova::Client {

// What the cards of the deck that is shown cost on average.
class AverageCost : public BaseBehaviour {
public:
    CLASS(AverageCost, BaseBehaviour)
    NEEDS(
        (Reference<class DeckController>) _deckController,
        (class CardDataListController*) _cardDataListController)
    FIELDS((Link<Text>) txtAverageCost)
    CALLS(Show, Hide)

    void Show() { Get<GroupFader>()->SetShown(true); }
    void Hide() { Get<GroupFader>()->SetShown(false); }

    void OnWake() override { BuildUp(); }
    void OnEnabled() override;

private:
    void OnChangeDeck();
};

}
