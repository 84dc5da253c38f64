#pragma once
#include "client/shop/lots/shop_lot_default.h"
#include "engine/ui/button.h"
#include "engine/ui/image.h"
#include "engine/ui/text.h"

namespace Kestrova::Client {

// An item of the shop: what it is and what it costs. The whole of it is a button.
class ShopLotCommonVizualizer : public BaseBehaviour {
public:
    CLASS(ShopLotCommonVizualizer, BaseBehaviour)
    FIELDS(
        (Link<Text>) titleText,
        (Link<Text>) subTitleText1,    // may be absent, like the next four
        (Link<Image>) iconLot,
        (Link<Image>) iconSpecialLot,
        (Link<SceneObject>) itemObject,
        (Link<Text>) itemCountText,
        (Link<Text>) addLootText,      // the same count as a bonus
        (Link<SceneObject>) centerPrice,
        (Link<Image>) currencyImage,
        (Link<Text>) priceText,
        (const Picture*) sprAmmo,
        (const Picture*) sprDogtag,
        (const Picture*) sprVideo,
        (Color) itemCountColor,
        (Color) enoughMoneyColor,
        (Color) notEnoughMoneyColor)
    CALLS(LotDataOnClick)

    void Init(const ShopLotDefault& lotData, bool isAllowBuying);
    void LotDataOnClick() { if (_lotData.onClick) _lotData.onClick(); }

private:
    void ShowPrice();

    ShopLotDefault _lotData;
};

}
