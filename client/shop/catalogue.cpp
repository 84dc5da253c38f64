#include "framework/injection/catalogue.h"
#include "client/shop/arenas_info_window.h"
#include "client/shop/offer_btn_action.h"
#include "client/shop/panel_shop_emoji.h"
#include "client/shop/panel_shop_special.h"
#include "client/shop/powercards_exchange_window.h"
#include "client/shop/shop_controller.h"
#include "client/ui/horizontal_scroll_snap.h"

namespace Kestrova::Client {

CATALOGUE(Shop) {
    SceneObject<ShopController>();
    SceneObject<ArenasInfoWindow>();
    SceneObject<PanelShopSpecial>();
    SceneObject<PanelShopEmoji>();
    Component<OfferBtnAction>();
    SceneObject<PowercardsExchangeWindow>();
}

}
