#pragma once
#include "client/mainmenu/chests/get_crate_window.h"

namespace Kestrova::Client {

class ButtonClickHandler;

// What a chest can hold, with a button that buys it.
class BuyCrateWindow : public GetCrateWindow {
public:
    CLASS(BuyCrateWindow, GetCrateWindow)
    NEEDS((class ProfileController*) _profileController)
    FIELDS(
        (Link<SceneObject>) close,
        (Link<ButtonClickHandler>) bottomBtn,
        (Link<Text>) bottomBtnText,
        (Link<SceneObject>) bottomBtnIcon,  // the dog tags beside the price
        (Color) enoughMoneyColor,
        (Color) notEnoughMoneyColor)

    // The window has closed when the action runs. Whether the player can pay, and what comes of it, is the caller's.
    void ShowBuyWnd(ChestType chestType, Ref<CommonChestInfo> chestInfo, int priceLoot, int range, bool enoughCurrency,
                    std::function<void()> onBuyClick);
    void ShowCrateInfo(Ref<struct ShowCommonChestInfoClientArgs> chest);  // nothing to buy, only "Ok"

private:
    void SetBottomBtn(String text, Color color, bool isPrice, std::function<void()> onClick);
};

}
