#include "client/mainmenu/chests/buy_crate_window.h"
#include "client/common/profile/profile_controller.h"
#include "client/rpc/profile/chests.h"
#include "client/ui/button_click_handler.h"
#include "client/ui/price_label.h"
#include "common/strings.h"

namespace Kestrova::Client {

void BuyCrateWindow::ShowBuyWnd(ChestType chestType, Ref<CommonChestInfo> chestInfo, int priceLoot, int range,
                                bool enoughCurrency, std::function<void()> onBuyClick) {
    close->SetActive(true);
    ShowCommonInfo(chestType, chestInfo, range);
    SetBottomBtn(std::to_string(priceLoot), enoughCurrency ? enoughMoneyColor : notEnoughMoneyColor, true, onBuyClick);
}

void BuyCrateWindow::ShowCrateInfo(Ref<ShowCommonChestInfoClientArgs> chest) {
    if (!_profileController->GetIsFirstShowBuyCrateWindow()) _profileController->SetIsFirstShowBuyCrateWindow(true);
    close->SetActive(false);
    ShowCommonInfo(chest->chestType, chest->commonChestInfo, -1);
    SetBottomBtn("Ok", enoughMoneyColor, false, nullptr);
}

void BuyCrateWindow::SetBottomBtn(String text, Color color, bool isPrice, std::function<void()> onClick) {
    bottomBtnText->text = text;
    bottomBtnText->color = color;
    bottomBtnIcon->SetActive(isPrice);
    ColorForPrice(*bottomBtn->object, isPrice);
    bottomBtn->ButtonPressed.Clear();
    bottomBtn->ButtonPressed.Add([=, this] {
        Hide();
        if (onClick) onClick();
    });
}

}
