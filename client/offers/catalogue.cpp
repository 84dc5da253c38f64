#include "client/offers/menu_offers.h"
#include "client/offers/offer_btn_action.h"
#include "client/offers/offer_common_window.h"
#include "client/offers/offer_sale_controller.h"
#include "client/offers/offer_sale_info_window.h"
#include "client/offers/offer_sale_window.h"
#include "client/offers/offer_special_window.h"
#include "client/offers/offer_starter_controller.h"
#include "client/offers/offer_starter_window.h"
#include "client/offers/piggybank/buy_piggy_bank_window.h"
#include "client/offers/piggybank/offer_piggy_bank.h"
#include "client/offers/piggybank/piggy_bank_popup.h"
#include "client/offers/piggybank/piggy_bank_ready_window.h"
#include "client/offers/try_german_deck_window.h"
#include "client/rpc/profile/offers.h"
#include "client/shop/card_crafting_window.h"
#include "client/shop/panel_shop_special.h"
#include "framework/injection/catalogue.h"

namespace Kestrova::Client {

CATALOGUE(Offers) {
    SceneObject<OfferSaleController>();
    SceneObject<OfferStarterController>();
    Component<OfferSaleIcon>();

    Component<OfferAmount>();
    Component<OfferChest>();
    Component<OfferLot>();
    SceneObject<OfferSaleWindow>();
    SceneObject<OfferSaleInfoWindow>();
    Component<ProductInfo>();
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
    SceneObject<MenuOffers>();
}

}
