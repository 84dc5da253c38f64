#pragma once
#include "common/base_behaviour.h"
#include "engine/ui/group_fader.h"
#include "framework/injection/reference.h"

namespace Kestrova::Client {

// Shows one of the nation's decks.
class DeckBtn : public BaseBehaviour {
public:
    CLASS(DeckBtn, BaseBehaviour)
    NEEDS((Reference<class DeckController>) _deckController)
    FIELDS(
        (int) numDeck,
        (Link<SceneObject>) choose)  // marks the one that is shown
    CALLS(ChangeDeck)

    void ChangeDeck();
    void SetChosen(bool isChosen) { choose->SetActive(isChosen); }
    void Show() { Get<GroupFader>()->SetShown(true); }
    void Hide() { Get<GroupFader>()->SetShown(false); }

    void OnWake() override { BuildUp(); }
};

}
