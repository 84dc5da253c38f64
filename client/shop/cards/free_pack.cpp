// Power cards for nothing, on one day of the week.
#include "base/values/or_empty.h"
#include "client/common/profile/profile_controller.h"
#include "client/common/profile/profile_data.h"
#include "client/rpc/profile/profile.h"
#include "client/rpc/profile/upgrades.h"
#include "client/rpc/server_requests.h"
#include "client/shop/cards/panel_shop_cards.h"
#include "common/clamped.h"
#include "common/data/shop.h"
#include "framework/rpc/empty_args.h"
#include "framework/rpc/time.h"

namespace Kestrova::Client {

int PanelShopCards::CountPowerCards() const {
    int count = 0;
    for (auto& [rarity, owned] : OrEmpty(_profileController->profileData->powerCards))
        count = Clamped(int64_t(count) + owned);
    return count;
}

void PanelShopCards::GetPowerCards() {
    _powerCardsBefore = CountPowerCards();
    _server->Claim("profile", "getPowerPackFree", New<EmptyArgs>(), {Answer(_profile->OnGetPowerPackFreeSuccessfully)});
}

// If the answer was lost with the line, the new profile holds the pack. Power cards that come later are no sign of it.
void PanelShopCards::CheckFreePack() {
    if (CountPowerCards() > std::exchange(_powerCardsBefore, INT32_MAX)) OnGetPowerPackFreeSuccessfully();
}

void PanelShopCards::OnGetPowerPackFreeSuccessfully() {
    _powerCardsBefore = INT32_MAX;
    pnlFridayPack->SetActive(false);
    pnlCards->SetActive(true);
    _profileController->SetWeeklyOfferLastBuy("offer_friday", _time->Timestamp() * 1000);
    UpdateVisualizers();
    OnUpdateShopRentCards();
}

}
