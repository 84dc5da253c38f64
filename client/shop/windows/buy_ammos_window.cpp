#include "client/shop/windows/buy_ammos_window.h"
#include "client/shop/lots/shop_lot_default.h"
#include "common/strings.h"

namespace Kestrova::Client {

void BuyAmmosWindow::Show(const ShopLotDefault& lot, std::function<void()> onBuyClick,
                          std::function<void()> onHideAction) {
    iconLoot->picture = lot.iconSprite;
    iconLoot->SetNativeSize();
    titleText->text = Strings::Get("str_shop_" + lot.titleId);
    ammoText->text = std::to_string(*lot.itemCount);
    priceText->text = lot.priceCount;
    priceText->color = lot.enoughCurrency ? enoughMoneyColor : notEnoughMoneyColor;
    _onBuy = std::move(onBuyClick);
    _onHide = std::move(onHideAction);
    WindowBehaviour::Show();
}

void BuyAmmosWindow::Buy() {
    if (_onBuy) _onBuy();
    Hide();
}

void BuyAmmosWindow::Hide() {
    WindowBehaviour::Hide();
    if (auto then = std::exchange(_onHide, nullptr)) then();
}

}
