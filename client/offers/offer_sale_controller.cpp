#include "client/offers/offer_sale_controller.h"
#include "base/log/log.h"
#include "base/values/calendar.h"
#include "client/common/global_controller.h"
#include "client/common/offers/offer_lists.h"
#include "client/common/profile/player_data.h"
#include "client/common/profile/profile_controller.h"
#include "client/common/profile/profile_data.h"
#include "client/offers/offer_sale_window.h"
#include "client/offers/offer_starter_controller.h"
#include "client/offers/piggybank/buy_piggy_bank_window.h"
#include "client/offers/piggybank/offer_piggy_bank.h"
#include "client/rpc/client_rpc_controller.h"
#include "client/rpc/profile/offers.h"
#include "client/rpc/server_requests.h"
#include "client/shop/panel_shop_special.h"
#include "common/data/sale_offers.h"
#include "common/data/starter_offer.h"
#include "framework/rpc/time.h"

namespace Kestrova::Client {

using OfferType = OfferSaleInfo::OfferType;
using SaleState = OfferSaleInfo::OfferSaleState;

constexpr int MostOffers = 3;
constexpr int64_t Never = std::numeric_limits<int64_t>::max();

static bool IsShown(SaleState state) { return state == SaleState::Show || state == SaleState::ShowSmall; }

// What he is offered in a certain arena
static bool IsOfArena(OfferType type) { return type == OfferType::Axis || type == OfferType::Chests; }

void OfferSaleController::OnWake() {
    BuildUp();
    for (auto& icon : icons)
        icon->OnOpen.Add([this](OfferType type) { _offerSaleWindow->Show(type, IsOfArena(type) ? "Force" : "Icon"); });
}

void OfferSaleController::OnEnabled() {
    Hear(_profileController->OnSetOfferSaleShow, &OfferSaleController::SetOfferSaleShow);
    Hear(_profileController->OnBuyOfferSaleSuccessfully, &OfferSaleController::UpdateBtnOfferStates);
    for (auto& icon : icons)
        Hear(icon->timer->OnTimerEnd, [this, type = icon->offerType] {
            EndTimerOfferType(type);
            UpdateBtnOfferStates();
        });
    if (_profileController->profileData) UpdateBtnOfferStates();
}

void OfferSaleController::CheckOffersOnStart() {
    if (_globalController->isMainTutorialActive || !_profileController->profileData) return;
    CheckDisableOffer();
    int session = _profileController->GetSessionNumber();
    if (std::exchange(_globalController->sessionNumberForOfferSale, session) != session) {
        CheckActivateOfferEarlyThreeInOneCards();
        CheckActivateOfferUpsaleThreeInOneChest();
        CheckActivateOfferUpsaleThreeInOneAmmo();
    }
    CheckActivateOfferOfArena(OfferType::Axis, "arena_3");
    CheckActivateOfferOfArena(OfferType::Chests, "arena_2");
    UpdateBtnOfferStates();
}

bool OfferSaleController::IsNew(OfferType offerType) const {
    auto offer = _profileController->profileData->offerSaleProfile->allStates.Get(NameOf(offerType), nullptr);
    return !offer || offer->currentState == SaleState::DontShow;
}

void OfferSaleController::EndOffer(OfferType offerType) {
    _profileController->profileData->offerSaleProfile->SetState(NameOf(offerType), SaleState::Hide);
    _clientRpcController->Send("profile", "offerSaleProfileSetHide", New<OfferSaleProfileSetHideArgs>(offerType));
}

// The server ends the others.
void OfferSaleController::EndTimerOfferType(OfferType offerType) {
    if (IsOfArena(offerType)) EndOffer(offerType);
}

// The card of a session goes with it.
void OfferSaleController::CheckDisableOffer() {
    if (_profileController->profileData->offerSaleProfile->allStates.Contains("StartSessionCards"))
        EndOffer(OfferType::StartSessionCards);
}

// After the starter offer. It may come again in later sessions, until its time for that is over.
void OfferSaleController::CheckActivateOfferEarlyThreeInOneCards() {
    auto& profile = *_profileController->profileData;
    auto starter = profile.offerStarterProfile->offerStarterState;
    using enum OfferStarterInfo::OfferStarterState;
    if (_profileController->GetSessionNumber() < 4 || starter == DontShow || starter == None) return;
    auto offer = profile.offerSaleProfile->allStates.Get("EarlyThreeInOneCards", nullptr);
    bool isOver = offer && offer->currentState != SaleState::DontShow &&
                  (offer->currentState == SaleState::Hide || _time->Timestamp() * 1000 >= offer->endOfferShowFull);
    if (!isOver) ShowOfferSaleBig(OfferType::EarlyThreeInOneCards);
}

// For players who have paid before, a few times
void OfferSaleController::CheckActivateOfferUpsaleThreeInOneChest() {
    auto& player = *_profileController->playerData;
    if (player.rankPayer < 1) return;
    if (!IsNew(OfferType::UpsaleThreeInOneChest) && player.countSessionsForOfferUpsaleChest < 1) return;
    if (!ShowOfferSaleBig(OfferType::UpsaleThreeInOneChest)) return;
    _profileController->DecreaseCountSessionsForOfferUpsaleChest();
    _profileController->SetTimeShowOfferUpsaleThreeInOneChest(_time->Timestamp());
}

// Not before the day after the one above
void OfferSaleController::CheckActivateOfferUpsaleThreeInOneAmmo() {
    auto& player = *_profileController->playerData;
    auto chestOffer = player.timeShowOfferUpsaleThreeInOneChest;
    if (chestOffer == Never || player.rankPayer < 2) return;
    auto nextDay = Calendar::StartOfDay(DateTime::FromUnixSeconds(chestOffer) + Calendar::Day);
    if (nextDay.UnixSeconds() > _time->Timestamp()) return;
    if (!IsNew(OfferType::UpsaleThreeInOneAmmo) && player.countSessionsForOfferUpsaleAmmo < 1) return;
    if (ShowOfferSaleBig(OfferType::UpsaleThreeInOneAmmo)) _profileController->DecreaseCountSessionsForOfferUpsaleAmmo();
}

void OfferSaleController::CheckActivateOfferOfArena(OfferType offerType, const char* arenaKey) {
    if (_profileController->profileData->arenaKeyMax == arenaKey && IsNew(offerType)) ShowOfferSaleBig(offerType);
}

bool OfferSaleController::IsLimitButton(String offerName) const {
    auto& profile = *_profileController->profileData;
    int shown = 0;
    for (auto& [name, offer] : profile.offerSaleProfile->allStates) {
        if (!IsShown(offer->currentState)) continue;
        if (name == offerName) return false;
        ++shown;
    }
    if (_offerStarterController->IsShown()) {
        if (offerName == OfferStarterController::OfferName) return false;
        ++shown;
    }
    return shown > MostOffers;
}

bool OfferSaleController::ShowOfferSaleBig(OfferType offerType) {
    return _offerSaleParamsList->GetData(offerType) && !IsLimitButton(NameOf(offerType)) &&
           _server->Ask("profile", "offerSaleProfileSetShow", New<OfferSaleProfileSetShowArgs>(offerType),
                        {Answer(_profileController->OnSetOfferSaleShow)});
}

void OfferSaleController::SetOfferSaleShow(Ref<SetOfferSaleShowArgs> args) {
    Log::Debug("[OfferSaleController] {0} until {1}, {2}, in full until {3}", args->offerType, args->endOfferTime,
               args->cardTypeOfferStartSession, args->endOfferShowFull);
    _profileController->profileData->offerSaleProfile->SetState(NameOf(args->offerType), SaleState::ShowSmall);
    if (args->offerType == OfferType::StartSessionCards)
        _profileController->SetCardOfferUpsaleThreeInOneCards(args->cardTypeOfferStartSession);
    _profileController->AddOfferToShowedQueue(NameOf(args->offerType));
    UpdateBtnOfferStates();
    _offerSaleWindow->Show(args->offerType, "Force");
}

// An offer whose time is over has no button, even if the server hasn't said so yet.
void OfferSaleController::UpdateBtnOfferStates() {
    auto& offers = *_profileController->profileData->offerSaleProfile;
    Log::Debug("[UpdateBtnOfferStates] {0} offers", offers.allStates.Count());
    for (auto& [name, offer] : offers.allStates)
        Log::Debug("[UpdateBtnOfferStates] {0} {1} until {2}", name, offer->currentState, offer->endOfferTime);
    for (auto& icon : icons) {
        auto offer = offers.allStates.Get(NameOf(icon->offerType), nullptr);
        bool isRunning = offer && IsShown(offer->currentState);
        bool isOver = isRunning && _time->Until(offer->endOfferTime).ticks < 0;
        bool isShown = isRunning && !isOver && _offerSaleParamsList->GetData(icon->offerType);
        icon->object->SetActive(isShown);
        if (isShown) icon->timer->StartTimer(offer->endOfferTime);
        else icon->timer->Stop();
        if (isOver) EndTimerOfferType(icon->offerType);
    }
    _panelShopSpecial->UpdateSize();
    UpdatePositionButtons();
}

void OfferSaleController::UpdatePositionButtons() {
    auto buttonOf = [this](const String& name) -> SceneObject* {
        if (name == "piggy_bank")
            return _buyPiggyBankWindow->btnOfferPiggyBank ? _buyPiggyBankWindow->btnOfferPiggyBank->object : nullptr;
        if (name == OfferStarterController::OfferName) return _offerStarterController->offerStarterIcon;
        for (auto& icon : icons)
            if (name == NameOf(icon->offerType)) return icon->object;
        return nullptr;
    };
    auto& queue = _profileController->playerData->offerShowedQueue;
    for (int i = queue.Count(); i-- > 0;)
        if (auto* button = buttonOf(queue[i])) button->SetOrder(0);
}

}
