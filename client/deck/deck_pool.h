#pragma once
#include "client/deck/cards/card.h"
#include "engine/scenes/template.h"
#include "framework/injection/reference.h"

namespace Kestrova::Client {

// Where screens get their cards from, and where these wait while no grid shows them.
class DeckPool : public BaseBehaviour {
public:
    CLASS(DeckPool, BaseBehaviour)
    NEEDS((Reference<class ReferencesContainers>) _referencesContainers)
    FIELDS((const Template*) card, (Link<SceneObject>) spare)  // where they wait, unseen

    // As such. A factory gives it the look of where it comes from.
    Card& GetCard(Ref<CardData> info, DeckCardReference& reference);
    void GiveBack(Card& card);  // for good

    void OnWake() override { BuildUp(); }
};

}
