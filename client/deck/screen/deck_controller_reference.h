#pragma once
#include "client/deck/cards/card_container_size_reference.h"
#include "client/deck/cards/card_drag.h"
#include "client/deck/cards/deck_card_reference.h"

namespace Kestrova::Client {

class DeckPool;
class NationGroup;
class PanelComander;

// The page of the decks screen.
class DeckControllerReference : public CardContainerSizeReference {
public:
    CLASS(DeckControllerReference, CardContainerSizeReference)
    FIELDS(
        (Link<DeckPool>) deckPool,
        (Link<DeckCardReference>) deckCardReference,
        (Link<CardDropCheckDrag>) cardDropCheckDrag,
        (Link<CardCheckDrag>) cardGeneralCheckDrag,
        (Link<NationGroup>) nationGroup,
        (Link<PanelComander>) panelComander,
        (Link<SceneObject>) emojiView)               // in place of all cards

    void ShowEmoji() { SetEmojiShown(true); }
    void OnHideEmoji() { SetEmojiShown(false); }

private:
    void SetEmojiShown(bool isShown) {
        scrollRect->object->SetActive(!isShown);
        emojiView->SetActive(isShown);
    }
};

}
