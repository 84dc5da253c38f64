#include "framework/injection/catalogue.h"
#include "client/deck/card_info_window.h"
#include "client/deck/deck_controller.h"
#include "client/deck/metric_container.h"
#include "framework/values/record_table.h"

namespace Kestrova::Client {

RECORD_TABLES(MetricContainer)

CATALOGUE(Deck) {
    SceneObject<DeckController>();
    SceneObject<CardInfoWindow>();
}

}
