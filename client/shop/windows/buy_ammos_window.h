#pragma once
#include "client/ui/window_behaviour.h"
#include "engine/ui/image.h"
#include "engine/ui/text.h"

namespace Kestrova::Client {

struct ShopLotDefault;

// Ammo for dog tags
class BuyAmmosWindow : public WindowBehaviour {
public:
    CLASS(BuyAmmosWindow, WindowBehaviour)
    FIELDS(
        (Link<Image>) iconLoot,
        (Link<Text>) titleText,
        (Link<Text>) ammoText,
        (Link<Text>) priceText,
        (Color) enoughMoneyColor,
        (Color) notEnoughMoneyColor)
    CALLS(Buy)

    using WindowBehaviour::Show;
    void Show(const ShopLotDefault& lot, std::function<void()> onBuyClick, std::function<void()> onHideAction = {});
    void Hide() override;

private:
    void Buy();

    std::function<void()> _onBuy, _onHide;
};

}
