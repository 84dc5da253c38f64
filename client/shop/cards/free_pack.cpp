// Power cards for nothing, on one day of the week.
#include "client/common/profile/profile_controller.h"
#include "client/common/profile/profile_data.h"
#include "client/rpc/profile/profile.h"
#include "client/rpc/profile/upgrades.h"
#include "client/rpc/server_requests.h"
#include "client/shop/cards/panel_shop_cards.h"
#include "common/data/shop.h"
#include "framework/rpc/empty_args.h"
#include "framework/rpc/time.h"

namespace Kestrova::Client {

void PanelShopCards::GetPowerCards() {
    _server->Ask("profile", "getPowerPackFree", New<EmptyArgs>(), {Answer(_profile->OnGetPowerPackFreeSuccessfully)});
}

void PanelShopCards::OnGetPowerPackFreeSuccessfully() {
    pnlFridayPack->SetActive(false);
    pnlCards->SetActive(true);
    _profileController->SetWeeklyOfferLastBuy("offer_friday", _time->Timestamp() * 1000);
    UpdateVisualizers(_profileController->profileData->shopCards);
    OnUpdateShopRentCards();
}

}
