#include "client/offers/offer_common_window.h"
#include "client/common/analytics/analytics_controller.h"
#include "client/common/offers/offer_lists.h"
#include "client/common/profile/profile_controller.h"
#include "client/common/profile/profile_data.h"
#include "client/mainmenu/crates/open_crate_window.h"
#include "client/offers/offer_grant.h"
#include "client/rpc/profile/account.h"
#include "client/rpc/profile/offers.h"
#include "client/rpc/profile/profile.h"
#include "client/ui/notification_wnd.h"
#include "common/strings.h"

namespace Kestrova::Client {

void OfferCommonWindow::OnEnabled() {
    Hear(_profileController->OnBuyOfferCommonSuccessfully, &OfferCommonWindow::OnBuyOfferCommonSuccessfully);
    Hear(_profile->OnSetRestoreMainMenuData, &OfferCommonWindow::OnRestoreMainMenuData);
}

void OfferCommonWindow::Show(OfferType offerType, std::function<void()> actionPurchase,
                             std::function<void()> actionClose) {
    _currentOfferType = offerType;
    _actionPurchase = std::move(actionPurchase);
    _actionClose = std::move(actionClose);
    lot->Init(ContentsOf(offerType));
    SetBlackBack(true);
    WindowBehaviour::Show();
    _analyticsController->SendWindow("offer", "opened");
}

OfferContents OfferCommonWindow::ContentsOf(OfferType offerType) const {
    auto offer = _offerCommonParamsList->GetData(NameOf(offerType));
    return {.name = Strings::Get("str_offer_common_" + offer->battlePointsId + "_title"),
            .dogtags = offer->dogtags,
            .ammo = offer->ammo,
            .chests = {offer->crateType},
            .chestCount = offer->crateCount,
            .chestName = OfferChest::Title(offer->crateType)};
}

void OfferCommonWindow::Close() {
    _notificationWnd->Show("close_offer", true, false);
    _notificationWnd->OnButtonLeft.Add(this, &OfferCommonWindow::OnClickAcceptCloseStartSession);
}

void OfferCommonWindow::OnClickAcceptCloseStartSession() {
    HideWndAnim();
    OnClosed(_currentOfferType);
    if (auto then = std::exchange(_actionClose, nullptr)) then();
}

void OfferCommonWindow::OnBuyOfferCommonSuccessfully(Ref<BuyOfferCommonSuccessfullyArgs> args) {
    if (isShowing) WindowBehaviour::Hide();
    OfferGrant grant{args->ammo, args->dogtags};
    for (auto& loot : args->loot) grant.chests.push_back({args->crateType, loot});
    grant.Show(*_openCrateWindow, [this] {
        if (auto then = std::exchange(_actionPurchase, nullptr)) then();
    });
}

void OfferCommonWindow::OnRestoreMainMenuData(Ref<SetRestoreMainMenuDataArgs> args) {
    auto offer = _profileController->profileData->offerCommonProfile->allStates.Get(NameOf(_currentOfferType), nullptr);
    if (isShowing && offer && offer->endOfferTime <= args->newServerTime * 1000) WindowBehaviour::Hide();
}

}
