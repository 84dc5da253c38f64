#include "framework/injection/catalogue.h"
#include "client/deck/card_info_window.h"
#include "client/deck/deck_controller.h"

namespace Kestrova::Client {

CATALOGUE(Deck) {
    SceneObject<DeckController>();
    SceneObject<CardInfoWindow>();
}

}
