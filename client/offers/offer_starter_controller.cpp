#include "client/offers/offer_starter_controller.h"
#include "base/log/log.h"
#include "client/common/analytics/analytics_controller.h"
#include "client/common/global_controller.h"
#include "client/common/offers/offer_lists.h"
#include "client/common/profile/profile_controller.h"
#include "client/common/profile/profile_data.h"
#include "client/mainmenu/crates/open_crate_window.h"
#include "client/offers/offer_sale_controller.h"
#include "client/offers/offer_starter_window.h"
#include "client/rpc/client_rpc_controller.h"
#include "client/rpc/profile/offers.h"
#include "client/rpc/profile/profile.h"
#include "client/rpc/server_requests.h"
#include "common/data/starter_offer.h"
#include "common/triggers/trigger_keys.h"
#include "common/triggers/trigger_system.h"
#include "framework/rpc/empty_args.h"
#include "framework/rpc/time.h"

namespace Kestrova::Client {

using StarterState = OfferStarterInfo::OfferStarterState;

void OfferStarterController::OnEnabled() {
    Hear(_profileController->OnSetOfferStarterShow, &OfferStarterController::SetOfferStarterShow);
    Hear(_profile->OnBuyOfferStarterSuccessfully, &OfferStarterController::BuyOfferStarterSuccessfully);
    if (_profileController->profileData) offerStarterIcon->SetActive(IsShown());
}

void OfferStarterController::OnBegin() {
    if (!_profileController->profileData) return;
    int session = _profileController->GetSessionNumber();
    if (std::exchange(_globalController->sessionNumberForOfferStarter, session) != session) CheckActivateOffer();
    UpdateBtnOfferStates();
}

// It may begin again until its full time is over.
void OfferStarterController::CheckActivateOffer() {
    if (_globalController->isMainTutorialActive) return;
    if (!_triggerSystem->GetBoolValue(TriggerBoolParameters::is_daily_end).value_or(false)) return;
    auto& offer = *_profileController->profileData->offerStarterProfile;
    using enum OfferStarterInfo::OfferType;
    bool isSold = _offerStarterParamsList->GetData(Captain) || _offerStarterParamsList->GetData(General);
    bool canBegin = offer.offerStarterState == StarterState::DontShow ||
                    _time->Timestamp() * 1000 < offer.endOfferShowFull;
    if (isSold && canBegin && !_offerSaleController->IsLimitButton(OfferName))
        _server->Ask("profile", "offerStarterProfileSetShow", New<EmptyArgs>(),
                     {Answer(_profileController->OnSetOfferStarterShow)});
    UpdateBtnOfferStates();
}

bool OfferStarterController::IsShown() const {
    auto state = _profileController->profileData->offerStarterProfile->offerStarterState;
    return state == StarterState::Show || state == StarterState::ShowSmall;
}

void OfferStarterController::UpdateBtnOfferStates() {
    Log::Debug("[OfferStarterController] {0}", _profileController->profileData->offerStarterProfile->offerStarterState);
    offerStarterIcon->SetActive(IsShown());
    _offerSaleController->UpdatePositionButtons();
}

void OfferStarterController::OpenWindow() { _offerStarterWindow->Show("Icon"); }

void OfferStarterController::SetOfferStarterShow(Ref<SetOfferStarterShowArgs> args) {
    Log::Debug("[OfferStarterController] until {0}", args->endOfferTime);
    _profileController->profileData->offerStarterProfile->offerStarterState = StarterState::ShowSmall;
    _profileController->AddOfferToShowedQueue(OfferName);
    UpdateBtnOfferStates();
    _offerStarterWindow->Show("Force");
}

void OfferStarterController::BuyOfferStarterSuccessfully(Ref<BuyOfferStarterSuccessfullyArgs> args) {
    _emojiIdPacks = args->emojiIdPacks;
    _analyticsController->SendReceiptCurrency("chest_" + NameOf(args->chestType), OfferName, 1, 1);
    _openCrateWindow->HideOpenCrateWindow.AddIfMissed(this, &OfferStarterController::OnCrateWindowHideChest);
    _openCrateWindow->Show(args->chestType, args->loot);

    auto& offer = *_profileController->profileData->offerStarterProfile;
    if (offer.allStates.Count() < int(OfferStarterInfo::OfferType::None)) return;
    offer.offerStarterState = StarterState::Hide;  // he has bought all there is
    _clientRpcController->Send("profile", "offerStarterProfileSetHide");
    UpdateBtnOfferStates();
}

void OfferStarterController::OnCrateWindowHideChest() {
    _openCrateWindow->HideOpenCrateWindow.Remove(this, &OfferStarterController::OnCrateWindowHideChest);
    _offerStarterWindow->Hide();
    _profileController->AddEmojiPacksList(_emojiIdPacks);
}

}
