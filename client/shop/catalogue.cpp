#include "framework/injection/catalogue.h"
#include "client/shop/arenas_info_window.h"
#include "client/shop/shop_controller.h"
#include "client/ui/horizontal_scroll_snap.h"

namespace Kestrova::Client {

CATALOGUE(Shop) {
    SceneObject<ShopController>();
    SceneObject<ArenasInfoWindow>();
}

}
