#include "client/cheater/cheater_timers.h"
#include "base/log/log.h"
#include "client/cheater/cheater.h"
#include "client/cheater/typed_number.h"
#include "client/clan/chat/clan_chat_window.h"
#include "client/clan/panel_clan_tabs.h"
#include "client/common/profile/profile_controller.h"
#include "client/common/profile/profile_data.h"
#include "client/mainmenu/chests/menu_chest_controller.h"
#include "client/rpc/cheater/arguments.h"
#include "client/rpc/clan_user/clan_user.h"
#include "client/rpc/clan_user/member_state.h"
#include "client/rpc/client_rpc_controller.h"
#include "client/rpc/profile/profile.h"
#include "common/data/rented_card.h"
#include "engine/scenes/find.h"
#include "engine/ui/button.h"
#include "engine/ui/drop_down.h"

namespace Kestrova::Client {

void CheaterTimers::OnEnabled() {
    skipChestsCooldown->interactable = _profileController->GetFreeSlotCount() < 4;
}

void CheaterTimers::AskAndRestart(const char* method, Ref<Record> args, Event<>& answer) {
    answer.AddIfMissed(this, &CheaterTimers::Restart);
    _clientRpcController->Send("cheater", method, args);
}

void CheaterTimers::Restart() { _cheater->Restart(); }

void CheaterTimers::EditTimerShop() {
    if (auto minutes = TypedNumber(*shop))
        AskAndRestart("cheaterEditTimerShop", New<CheaterEditTimerShopArgs>(*minutes),
                      _profile->OnCheaterEditTimerShopCallback);
}

void CheaterTimers::EditTimerFreeChest() {
    auto minutes = TypedNumber(*freeChest);
    if (!minutes) return;
    _menuChestController->UpdateFreeChestNotificationCheater(*minutes);
    AskAndRestart("cheaterEditTimerFreeChest", New<CheaterEditTimerFreeChestArgs>(*minutes),
                  _profile->OnCheaterEditTimerFreeChestCallback);
}

void CheaterTimers::EditTimerGloryChest() {
    auto minutes = TypedNumber(*gloryChest);
    if (!minutes) return;
    _menuChestController->UpdateGloryChestNotificationCheater(*minutes);
    AskAndRestart("cheaterEditTimerGloryChest", New<CheaterEditTimerGloryChestArgs>(*minutes),
                  _profile->OnCheaterEditTimerGloryChestCallback);
}

void CheaterTimers::EditTimerChest() {
    auto minutes = TypedNumber(*chest);
    if (!minutes) return;
    int slot = numChest->Value();
    _menuChestController->UpdateSlotNotificationCheater(slot, *minutes);
    AskAndRestart("cheaterEditTimerChest", New<CheaterEditTimerChestArgs>(*minutes, slot),
                  _profile->OnCheaterEditTimerChestCallback);
}

void CheaterTimers::EditTimerBtnSwap() {
    if (auto minutes = TypedNumber(*btnSwap))
        AskAndRestart("cheaterEditTimerBtnSwap", New<CheaterEditTimerBtnSwapArgs>(*minutes),
                      _profile->OnCheaterEditTimerBtnSwapCallback);
}

// Of the card for rent, or of the rented one if it can still be used
void CheaterTimers::EditTimerRentCard() {
    auto minutes = TypedNumber(*rentCard);
    if (!minutes) return;
    auto rented = _profileController->profileData->rentedCard;
    if (_profileController->RentedCardType() == CardInfo::CardType::None
        || (rented->isInDeck && rented->cardElement->cardsLeft <= 0))
        AskAndRestart("cheaterEditTimerUpdateShopRentCards", New<CheaterEditTimerUpdateShopRentCardsArgs>(*minutes),
                      _profile->OnCheaterEditTimerUpdateShopRentCardsCallback);
    else
        AskAndRestart("cheaterEditTimerAddRentedCard", New<CheaterEditTimerAddRentedCardArgs>(*minutes),
                      _profile->OnCheaterEditTimerAddRentedCardCallback);
}

void CheaterTimers::SetTimeRequestCard(int64_t time) {
    auto* chat = FindFirst<ClanChatWindow>();
    auto& own = _profileController->profileData->userInClanDynamicData;
    if (!chat || !own) return;
    own->timeRequestCardForClan = time;
    chat->SetClanTimerRequestCard(time);
}

void CheaterTimers::EditTimerRequestCard() {
    auto minutes = TypedNumber(*requestCard);
    if (!minutes) return;
    if (auto& own = _profileController->profileData->userInClanDynamicData)
        SetTimeRequestCard(std::max<int64_t>(own->timeRequestCardForClan - *minutes * 60000, 0));
    _clientRpcController->Send("cheater", "cheaterEditTimerRequestCard", New<CheaterEditTimerRequestCardArgs>(*minutes));
}

void CheaterTimers::SkipTimerRequestCard() {
    SetTimeRequestCard(0);
    _clientRpcController->Send("cheater", "cheaterSkipTimerRequestCard");
}

void CheaterTimers::SkipTimerDonateCard() {
    _clanUser->OnCheaterResetCurrentDonateCards.AddIfMissed(this, &CheaterTimers::Restart);
    _panelClanTabs->CheaterResetCurrentDonateCard();
}

// The server doesn't say when it is done.
void CheaterTimers::SkipChestsCooldown() {
    Log::Debug("[Cheater][SkipChestsCooldown]");
    _clientRpcController->Send("cheater", "cheaterSkipChestsCooldown");
    _cheater->RestartSoon();
}

void CheaterTimers::BtnSwapResetCooldown() {
    _profile->OnUpdateShopCards.AddIfMissed(this, &CheaterTimers::SwapIsReady);
    _clientRpcController->Send("cheater", "cheaterSwapResetCooldown");
}

void CheaterTimers::SwapIsReady() {
    _profile->OnUpdateShopCards.Remove(this, &CheaterTimers::SwapIsReady);
    _cheater->ClosePanel();
}

}
