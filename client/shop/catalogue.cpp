#include "framework/injection/catalogue.h"
#include "client/arena/controllers/game_timer.h"
#include "client/common/analytics/analytics_controller.h"
#include "client/common/cards/card_data_list_controller.h"
#include "client/common/cards/card_rarity_controller.h"
#include "client/common/chests/chest_range_data_controller.h"
#include "client/common/events/event_lists.h"
#include "client/common/global_controller.h"
#include "client/common/params/parameter_lists.h"
#include "client/common/profile/profile_controller.h"
#include "client/deck/cards/card_looks.h"
#include "client/deck/screen/deck_controller.h"
#include "client/mainmenu/chests/buy_crate_window.h"
#include "client/mainmenu/crates/open_crate_window.h"
#include "client/mainmenu/lock_screen_window.h"
#include "client/mainmenu/menu_panel_top.h"
#include "client/mainmenu/menu_panel_top_additional.h"
#include "client/mainmenu/menu_timers.h"
#include "client/mainmenu/popups/line_text_info_stack.h"
#include "client/rpc/client_rpc_controller.h"
#include "client/rpc/profile/profile.h"
#include "client/rpc/server_requests.h"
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
#include "client/mainmenu/horizontal_scroll_snap.h"
#include "client/tutorial/tutorial_panel.h"
#include "client/ui/notification_wnd.h"
#include "client/ui/waiting_window.h"
#include "common/content/data_reader.h"
#include "common/content/references_containers.h"
#include "common/lists/arenas_info_list.h"
#include "common/lists/powercards_exchange_params.h"
#include "common/lists/shop_list.h"
#include "common/triggers/trigger_system.h"
#include "engine/ui/scroll_view.h"
#include "framework/rpc/time.h"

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
    Component<ExchangeCard>();
    SceneObject<CardCraftingWindow>();
    Component<CraftingCardView>();
    Component<CardCraftingPanel>();
}

}
