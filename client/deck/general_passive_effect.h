#pragma once
#include "base/values/event.h"
#include "common/base_behaviour.h"
#include "common/data/card.h"
#include "framework/injection/reference.h"

namespace Kestrova::Client {

class Card;

// Shows on the cards of a deck screen what a commander does for them: his badge, and the lower price.
class GeneralPassiveEffect : public BaseBehaviour {
public:
    CLASS(GeneralPassiveEffect, BaseBehaviour)
    NEEDS(
        (class GeneralPassiveEffectInspector*) _inspector,
        (Reference<class ReferencesContainers>) _referencesContainers)

    using Cards = std::vector<Card*>;

    // Commanders show their own effect, other cards none. Those still to come stay away.
    void Reset(const Cards& cards);
    // Then the cards that this one helps, or none does, show his: at once or one after the other. The latter takes a
    // while, which the result tells; its end raises OnShown.
    bool Show(CardInfo::CardType commander, const Cards& cards, bool withAnim);
    Event<> OnShown;

    Cards GetCardForPassiveEffect(CardInfo::CardType generalType, const Cards& cards) const;  // himself included

    void OnWake() override { BuildUp(); }

private:
    void ShowOn(Card& card, CardInfo::CardType commander, bool withAnim);
    Routine ShowOneByOne(Cards cards, CardInfo::CardType commander);

    RoutineHandle _showing = 0;
};

}
