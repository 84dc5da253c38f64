#include "framework/injection/catalogue.h"
#include "client/shop/shop_controller.h"

namespace Kestrova::Client {

CATALOGUE(Shop) {
    SceneObject<ShopController>();
}

}
