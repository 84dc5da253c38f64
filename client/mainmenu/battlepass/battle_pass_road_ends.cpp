#include "client/mainmenu/battlepass/battle_pass_road_ends.h"
#include "base/log/log.h"
#include "client/common/profile/profile_controller.h"
#include "client/common/profile/profile_data.h"
#include "client/ui/notification_wnd.h"
#include "common/strings.h"
#include "engine/ui/text.h"

namespace Kestrova::Client {

void BattlePassScrollNextLevelSlot::Init(int price, std::function<void()> callbackBuy) {
    _price = price;
    _callbackBuy = callbackBuy;
    priceText->text = std::to_string(price);
}

void BattlePassScrollNextLevelSlot::NextLevel() {
    Log::Debug("NextLevel");
    _notificationWindow->Show("battle_pass_next_level", false, false);
    // A battle that he has left may raise him meanwhile: then the next level has another price, or there is none.
    _notificationWindow->OnButtonCenter.Add([this, asked = _price] {
        Log::Debug("AttemptBuy");
        if (object->IsActive()) asked == _price ? _callbackBuy() : NextLevel();
    });
    _notificationWindow->SetTextButton(std::to_string(_price), true);
    if (_profileController->profileData->dogTags < _price) _notificationWindow->SetTextButtonGoldColor({1, 0, 0, 1});
}

void BattlePassScrollSlotTrophy::Repaint(int64_t countMax, int64_t countCurrent) {
    countText->text = std::to_string(countCurrent);
    maxText->text = Strings::Get("str_battle_pass_trophy_max", countMax);
}

}
