#include "framework/injection/catalogue.h"
#include "client/offers/offer_common_window.h"
#include "client/offers/offer_sale_controller.h"
#include "client/offers/try_german_deck_window.h"

namespace Kestrova::Client {

CATALOGUE(Offers) {
    SceneObject<OfferSaleController>();
    SceneObject<OfferCommonWindow>();
    SceneObject<TryGermanDeckWindow>();
}

}
