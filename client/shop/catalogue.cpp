#include "framework/injection/catalogue.h"
#include "client/deck/cards/card_container_size_reference.h"
#include "client/deck/cards/deck_card_reference.h"
#include "client/deck/deck_pool.h"
#include "client/mainmenu/lock_screen_window.h"
#include "client/shop/card_crafting_window.h"
#include "client/shop/cards/panel_shop_cards.h"
#include "client/shop/lots/panel_shop_default.h"
#include "client/shop/panel_shop_emoji.h"
#include "client/shop/panel_shop_special.h"
#include "client/shop/powercards_exchange_window.h"
#include "client/shop/shop_controller.h"
#include "client/shop/windows/buy_ammos_window.h"
#include "client/shop/windows/buy_cards_window.h"
#include "client/shop/windows/rent_cards_window.h"
#include "common/content/data_reader.h"
#include "engine/ui/scroll_view.h"

namespace Kestrova::Client {

CATALOGUE(Shop) {
    SceneObject<ShopController>();
    Component<ShopLotCommonVizualizer>();
    Component<ShopLotCardVizualizer>();
    Component<PanelShopDefault>();
    Component<PanelShopCards>();
    SceneObject<BuyAmmosWindow>();
    SceneObject<BuyCardsWindow>();
    SceneObject<RentCardsWindow>();
    SceneObject<PanelShopEmoji>();

    // Cards from cards
    SceneObject<PowercardsExchangeWindow>();
    Component<PowercardTypeData>();
    SceneObject<CardCraftingWindow>();
    Component<CraftingCardView>();
    Component<CardCraftingPanel>();
}

}
