#include "client/deck/screen/deck_controller_reference.h"
#include "client/deck/average_cost.h"
#include "client/deck/panel_comander.h"
#include "client/deck/power_cards_deck_panel.h"

namespace Kestrova::Client {

void DeckControllerReference::SetEmojiShown(bool isShown) {
    for (auto* part : {cardsInStoreParent.Get(), cardsNotFoundParent.Get(), cardsComander->object, cardsInHandSize->object,
                       cardDropCheckDrag->object, panelComander->object, powerCardsDeckPanel->object,
                       averageCost->object, emptySlots.Get()})
        part->SetActive(!isShown);
    emojiPage->SetActive(isShown);
}

}
