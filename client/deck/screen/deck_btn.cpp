#include "client/deck/screen/deck_btn.h"
#include "client/deck/screen/deck_controller.h"

namespace Kestrova::Client {

void DeckBtn::ChangeDeck() {
    if (isClickable) _deckController->SetDeckByButtonIndex(numDeck);
}

}
