#include "framework/injection/catalogue.h"
#include "client/common/analytics/analytics_controller.h"
#include "client/common/cards/card_data_list_controller.h"
#include "client/common/global_controller.h"
#include "client/common/notifications/notification_controller.h"
#include "client/common/offers/offer_lists.h"
#include "client/common/params/parameter_lists.h"
#include "client/common/profile/profile_controller.h"
#include "client/deck/cards/card_looks.h"
#include "client/deck/cards/card_visualizer.h"
#include "client/mainmenu/battlepass/battle_pass_window.h"
#include "client/mainmenu/chests/get_crate_window.h"
#include "client/mainmenu/crates/get_power_cards_window.h"
#include "client/mainmenu/crates/open_crate_window.h"
#include "client/offers/offer_btn_action.h"
#include "client/offers/offer_common_window.h"
#include "client/offers/offer_sale_controller.h"
#include "client/offers/offer_sale_window.h"
#include "client/offers/offer_special_window.h"
#include "client/offers/offer_starter_controller.h"
#include "client/offers/offer_starter_window.h"
#include "client/offers/piggybank/buy_piggy_bank_window.h"
#include "client/offers/piggybank/offer_piggy_bank.h"
#include "client/offers/piggybank/piggy_bank_popup.h"
#include "client/offers/piggybank/piggy_bank_ready_window.h"
#include "client/offers/try_german_deck_window.h"
#include "client/rpc/client_rpc_controller.h"
#include "client/rpc/profile/offers.h"
#include "client/rpc/profile/profile.h"
#include "client/rpc/server_requests.h"
#include "client/shop/card_crafting_window.h"
#include "client/shop/panel_shop_special.h"
#include "client/ui/notification_wnd.h"
#include "common/content/references_containers.h"
#include "common/triggers/trigger_system.h"
#include "framework/rpc/time.h"

namespace Kestrova::Client {

CATALOGUE(Offers) {
    SceneObject<OfferSaleController>();
    SceneObject<OfferStarterController>();
    Component<OfferSaleIcon>();

    Component<OfferAmount>();
    Component<OfferChest>();
    Component<OfferLot>();
    SceneObject<OfferSaleWindow>();
    SceneObject<OfferStarterWindow>();
    SceneObject<OfferCommonWindow>();
    SceneObject<OfferSpecialWindow>();
    SceneObject<TryGermanDeckWindow>();

    // In the shop
    SceneObject<PanelShopSpecial>();
    Component<PanelShopSpecialElement>();
    Component<OfferBtnAction>();
    Component<BattlePassBtnAction>();
    Component<CommonOfferBtnAction>();
    Component<CraftingOfferBtnAction>();

    SceneObject<BuyPiggyBankWindow>();
    SceneObject<PiggyBankReadyWindow>();
    SceneObject<PiggyBankPopup>();
    Component<OfferPiggyBank>();
}

}
