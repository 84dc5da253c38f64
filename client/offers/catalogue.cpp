#include "framework/injection/catalogue.h"
#include "client/offers/offer_sale_controller.h"

namespace Kestrova::Client {

CATALOGUE(Offers) {
    SceneObject<OfferSaleController>();
}

}
