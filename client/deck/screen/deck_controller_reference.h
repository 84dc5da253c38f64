#pragma once
#include "client/deck/cards/card_container_size_reference.h"
#include "client/deck/cards/card_drag.h"
#include "client/deck/cards/deck_card_reference.h"

namespace Kestrova::Client {

class AverageCost;
class DeckPool;
class NationGroup;
class PanelComander;
class PowerCardsDeckPanel;
class SortingPnl;

// The page of the decks screen.
class DeckControllerReference : public CardContainerSizeReference {
public:
    CLASS(DeckControllerReference, CardContainerSizeReference)
    FIELDS(
        (Link<DeckPool>) deckPool,
        (Link<DeckCardReference>) deckCardReference,
        (Link<CardDropCheckDrag>) cardDropCheckDrag,
        (Link<CardCheckDrag>) cardGeneralCheckDrag,
        (Link<SceneObject>) endDragCardField,        // in use mode, in place of the collection
        (Link<SceneObject>) selectcardtobereplaced,  // the hint of use mode
        (Link<SortingPnl>) panelSorting,
        (Link<NationGroup>) nationGroup,
        (Link<PanelComander>) panelComander,
        (Link<PowerCardsDeckPanel>) powerCardsDeckPanel,
        (Link<AverageCost>) averageCost,
        (Link<SceneObject>) cardsNotAvailableAndNotFoundLine,
        (Link<SceneObject>) emptySlots,
        (Link<SceneObject>) emojiPage)               // in place of all cards

    void ShowEmoji() { SetEmojiShown(true); }
    void OnHideEmoji() { SetEmojiShown(false); }

private:
    void SetEmojiShown(bool isShown);
};

}
