#include "client/offers/menu_offers.h"
#include "client/common/notifications/notification_controller.h"
#include "client/common/profile/battle_pass_profile_controller.h"
#include "client/common/profile/profile_controller.h"
#include "client/common/profile/profile_data.h"
#include "client/mainmenu/crates/open_crate_window.h"
#include "client/mainmenu/menu_panel_top_additional.h"
#include "client/mainmenu/road/battle_points_fly_window.h"
#include "client/offers/offer_btn_action.h"
#include "client/offers/offer_common_window.h"
#include "client/offers/try_german_deck_window.h"
#include "client/rpc/client_rpc_controller.h"
#include "client/rpc/profile/battle_result.h"
#include "client/rpc/profile/offers.h"
#include "client/rpc/profile/profile.h"
#include "client/shop/panel_shop_special.h"
#include "client/ui/button_click_handler.h"
#include "client/ui/menu_timers.h"
#include "common/data/common_offers.h"
#include "common/data/try_german_deck.h"
#include "common/strings.h"
#include "engine/ui/text.h"
#include "framework/rpc/time.h"

namespace Kestrova::Client {

using CommonState = OfferCommonInfo::OfferCommonState;
using TryState = TryGermanDeckInfo::TryGermanDeckState;

void MenuOffers::OnEnabled() {
    Hear(_profileController->OnBuyGermanDeckSuccessfully, &MenuOffers::OnBuyGermanDeckSuccessfully);
    Hear(_profileController->OnBuyOfferSaleSuccessfully, &MenuOffers::OnBuyOfferSaleSuccessfully);
    Hear(_profile->OnGameResult, [this](auto) { CheckTryGermanDeck(); });  // of a battle that he has left for the menu
    Hear(_offerCommonWindow->OnClosed, [this](OfferCommonInfo::OfferType type) { ShowSmall(type, -1); });
    Hear(_tryGermanDeckWindow->EndOfferTimer, &MenuOffers::EndOfferTimer);
    Hear(timerEndOffer->OnTimerEnd, &MenuOffers::EndOfferTimer);
    Hear(_battlePassProfileController->OnCheckOfferBattlePass, &MenuOffers::CheckOfferBattlePass);
    OnActivateInit();
}

void MenuOffers::OnActivateInit() {
    if (!_profileController->profileData) return;  // the scene is only looked at
    CheckTryGermanDeck();
    SetEndOfferTryGermanDeck();
}

void MenuOffers::SetOfferCommonState(OfferCommonInfo::OfferType offerType, CommonState state, const char* what,
                                     Ref<Record> args) {
    _profileController->profileData->offerCommonProfile->SetState(NameOf(offerType), state);
    _clientRpcController->Send("profile", what, args);
}

void MenuOffers::ShowSmall(OfferCommonInfo::OfferType offerType, int levelPlayer) {
    SetOfferCommonState(offerType, CommonState::ShowSmall, "offerCommonProfileSetShowSmall",
                        New<OfferCommonProfileSetShowSmallArgs>(offerType));
    UpdateBattlePassBtnOfferStates(levelPlayer);
}

void MenuOffers::CheckOfferBattlePass(int levelPlayer) {
    constexpr auto BattlePass = OfferCommonInfo::OfferType::BattlePass;
    bool isActive = _battlePassProfileController->IsActiveUi(levelPlayer);
    if (!isActive) SetOfferCommonState(BattlePass, CommonState::Hide, "offerCommonProfileSetHide",
                                       New<OfferCommonProfileSetHideArgs>(BattlePass));
    UpdateBattlePassBtnOfferStates(levelPlayer);
    if (_menuPanelTopAdditional) _menuPanelTopAdditional->UpdateStateBattlePass(isActive);
    if (isActive) _battlePassProfileController->CheckBattlePassStartSeason();
}

void MenuOffers::UpdateBattlePassBtnOfferStates(int levelPlayer) {
    if (!_profileController->profileData->offerCommonProfile->allStates.Contains("BattlePass")) return;
    battlePassOfferBtn->SetActive(_battlePassProfileController->IsActiveUi(levelPlayer));
    battlePassOfferBtn->UpdateClk(nullptr);
    _panelShopSpecial->UpdateSize();
}

void MenuOffers::ShowOfferCommonAfterFlyPoint(
    OfferCommonInfo::OfferType offerType, std::function<void()> actionPurchase, std::function<void()> actionClose) {
    SetOfferCommonState(offerType, CommonState::Show, "offerCommonProfileSetShow",
                        New<OfferCommonProfileSetShowArgs>(offerType));
    _offerCommonWindow->Show(offerType, actionPurchase, actionClose);
}

TryState& MenuOffers::StateOfGermanDeck() {
    return _profileController->profileData->tryGermanDeckProfile->tryGermanDeckState;
}

void MenuOffers::TellAboutGermanDeck(const char* what) {
    _clientRpcController->Send("profile", what);
}

void MenuOffers::CheckTryGermanDeck() {
    auto& state = StateOfGermanDeck();
    if (state == TryState::PlayedShow) {
        state = TryState::PlayedShowSmall;
        _profile->OnSetEndOfferTryGermanDeck.AddIfMissed(this, &MenuOffers::ShowTryGermanDeckAfterPlay);
        TellAboutGermanDeck("tryGermanDeckProfileSetPlayedShowSmall");
    }
    CheckActiveBtnTryGermanDeck();
}

void MenuOffers::CheckActiveBtnTryGermanDeck() {
    auto state = StateOfGermanDeck();
    btnTryGermanDeck->object->SetActive(state >= TryState::ShowDontPlay && state <= TryState::PlayedShowSmall);
    bool isToTry = state == TryState::ShowDontPlay || state == TryState::DontPlay;
    txtTryGermanDeck->text = isToTry ? Strings::Get("str_try_german_deck_try_now") : "";
    _panelShopSpecial->UpdateSize();
}

// The deck can be had for some time only. A notice reminds the player in its last hour.
void MenuOffers::SetEndOfferTryGermanDeck() {
    if (auto state = StateOfGermanDeck(); state == TryState::DontShow || state == TryState::Hide) return;
    _notificationController->Cancel("offer_try_german_deck");
    int64_t end = _profileController->profileData->tryGermanDeckProfile->endOfferTime;
    auto left = _time->Until(end);
    if (left < TimeSpan()) return EndOfferTimer();
    timerEndOffer->StartTimer(end);
    auto untilLastHour = left - TimeSpan::FromSeconds(3600);
    if (untilLastHour > TimeSpan())
        _notificationController->Send("offer_try_german_deck",
                                      Strings::Get("str_local_notification_offer_try_german_deck"),
                                      int64_t(untilLastHour.TotalSeconds()));
}

void MenuOffers::EndOfferTimer() {
    if (StateOfGermanDeck() == TryState::Hide) return;  // its window counts, too
    TellAboutGermanDeck("tryGermanDeckProfileSetHide");
    StateOfGermanDeck() = TryState::Hide;
    CheckTryGermanDeck();
}

void MenuOffers::ShowTryGermanDeckWindow() { _tryGermanDeckWindow->Show(nullptr); }

// The server has set how long the offer lasts.
void MenuOffers::ShowTryGermanDeckAfterPlay() {
    _profile->OnSetEndOfferTryGermanDeck.Remove(this, &MenuOffers::ShowTryGermanDeckAfterPlay);
    ShowTimedGermanDeck(nullptr);
}

void MenuOffers::ShowTryGermanDeckAfterFlyPoint(std::function<void()> actionClose) {
    StateOfGermanDeck() = TryState::ShowDontPlay;
    _actionCloseTryGermanDeck = actionClose;
    _profile->OnSetEndOfferTryGermanDeck.AddIfMissed(this, &MenuOffers::SetCooldownTryGermanDeck);
    TellAboutGermanDeck("tryGermanDeckProfileSetDontPlay");
}

void MenuOffers::SetCooldownTryGermanDeck() {
    _profile->OnSetEndOfferTryGermanDeck.Remove(this, &MenuOffers::SetCooldownTryGermanDeck);
    auto* panel = _tryGermanDeckWindow->GetDialogPanel();
    auto size = panel->LocalScale();
    ShowTimedGermanDeck(_actionCloseTryGermanDeck);
    if (!_flyWindow->isShowing) return;
    SetBlackBackTryGermanDeck(false);  // until the flight ends, when the window grows out of what has arrived
    panel->SetLocalScale(size);
}

void MenuOffers::ShowTimedGermanDeck(std::function<void()> actionClose) {
    _tryGermanDeckWindow->Show(actionClose);
    _tryGermanDeckWindow->SetEndOfferTryGermanDeck();
    SetEndOfferTryGermanDeck();
    CheckActiveBtnTryGermanDeck();
}

void MenuOffers::SetBlackBackTryGermanDeck(bool visible) { _tryGermanDeckWindow->SetBlackBack(visible); }

void MenuOffers::OnBuyGermanDeckSuccessfully() {
    CheckTryGermanDeck();
    _notificationController->Cancel("offer_try_german_deck");
}

void MenuOffers::OnBuyOfferSaleSuccessfully(Ref<BuyOfferSaleSuccessfullyArgs> args) {
    for (int i = 0; i < std::min(args->loot.Count(), args->crateType.Count()); ++i)
        _openCrateWindow->Show(args->crateType[i], args->loot[i]);
}

}
