#include "client/shop/lots/shop_lot_common_vizualizer.h"
#include "client/ui/price_label.h"
#include "common/strings.h"

namespace Kestrova::Client {

static void ShowIcon(const Link<Image>& icon, const Picture* picture) {
    if (!icon) return;
    icon->object->SetActive(picture);
    icon->picture = picture;
    if (picture) icon->SetNativeSize();
}

void ShopLotCommonVizualizer::Init(const ShopLotDefault& lotData, bool isAllowBuying) {
    _lotData = lotData;
    const String& id = lotData.titleId;
    if (id.IsNullOrEmpty()) titleText->text = "";
    else titleText->text = Strings::Get(id.Text().find("str_") != std::string::npos ? id : "str_shop_" + id);
    if (subTitleText1) {
        subTitleText1->object->SetActive(!lotData.subtitleId.IsNullOrEmpty());
        subTitleText1->text = lotData.subtitleId;
    }
    ShowIcon(iconLot, lotData.iconSprite);
    ShowIcon(iconSpecialLot, lotData.iconSpecialSprite);
    if (itemObject) itemObject->SetActive(lotData.itemCount.has_value());
    if (itemObject && lotData.itemCount) {
        itemCountText->text = std::to_string(*lotData.itemCount);
        itemCountText->color = itemCountColor;
        if (addLootText) addLootText->text = "+" + itemCountText->text;
    }

    Get<Button>()->interactable = isAllowBuying;
    centerPrice->SetActive(isAllowBuying);
    ShowPrice();
}

void ShopLotCommonVizualizer::ShowPrice() {
    using enum ShopController::CurrencyType;
    auto currency = _lotData.currencyType;
    currencyImage->picture = currency == ammo ? sprAmmo : currency == dogtag ? sprDogtag : sprVideo;
    ColorForPrice(*centerPrice, currency != video);
    priceText->text = _lotData.priceCount;
    priceText->color = _lotData.enoughCurrency || currency == video ? enoughMoneyColor : notEnoughMoneyColor;
}

}
