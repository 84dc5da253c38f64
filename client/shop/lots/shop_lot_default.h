#pragma once
#include <optional>
#include "client/shop/shop_controller.h"

namespace Engine { struct Picture; }

namespace Kestrova::Client {

// An item of the shop, as its view shows it.
struct ShopLotDefault {
    ShopController::CurrencyType currencyType = ShopController::CurrencyType::ammo;
    String priceCount;     // or what a video shows in its place
    String titleId;        // "str_card_rookie", or only what follows "str_shop_"
    const Picture* iconSprite = nullptr;
    const Picture* iconSpecialSprite = nullptr;
    String subtitleId;     // the text itself
    std::optional<int> itemCount;
    bool enoughCurrency = false;  // for the colour of the price
    std::function<void()> onClick;
};

}
