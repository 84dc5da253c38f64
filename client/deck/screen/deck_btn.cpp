#include "client/deck/screen/deck_btn.h"
#include "client/deck/screen/deck_controller.h"

namespace Kestrova::Client {

void DeckBtn::ChangeDeck() { _deckController->SetDeckByButtonIndex(numDeck); }

}
