// What the player does with the machine, and what becomes of it. The server keeps its own account and is told each step.
#include "client/common/analytics/analytics_controller.h"
#include "client/common/cards/card_data_list_controller.h"
#include "client/common/global_scene_object.h"
#include "client/common/params/parameter_lists.h"
#include "client/common/profile/profile_controller.h"
#include "client/common/profile/profile_data.h"
#include "client/mainmenu/crates/crate_card_view.h"
#include "client/mainmenu/crates/open_crate_window.h"
#include "client/mainmenu/main_menu_scene_controller.h"
#include "client/mainmenu/slotmachine/card_slot_machine_panel.h"
#include "client/mainmenu/slotmachine/card_slot_machine_window.h"
#include "client/rpc/client_rpc_controller.h"
#include "client/rpc/profile/card_slot_machine.h"
#include "client/rpc/profile/profile.h"
#include "client/rpc/server_requests.h"
#include "client/shop/shop_controller.h"
#include "client/ui/menu_timers.h"
#include "client/ui/notification_wnd.h"
#include "common/clamped.h"
#include "common/lists/shop_list.h"
#include "framework/rpc/empty_args.h"
#include "framework/rpc/time.h"

namespace Kestrova::Client {

using CardType = CardInfo::CardType;

CardSlotMachineProfile& CardSlotMachineWindow::Machine() const {
    return *_profileController->profileData->cardSlotMachineProfile;
}

const CardSlotMachineData& CardSlotMachineWindow::Rules() const {
    return *_cardSlotMachineParamsController->cardSlotMachineParams->cardSlotMachineData;
}

List<Ref<LevelSlotMachineData>> CardSlotMachineWindow::Levels() const {
    return Rules().GetLevelSlotMachineData(_profileController->GetArenaNumber());
}

const CardRaritySlotMachineData& CardSlotMachineWindow::Offer() const {
    auto rarity = _cardDataListController->GetCardByType(Machine().cardType)->cardRarity;
    return *Rules().cardRaritySlotMachineData[NameOf(rarity)];
}

bool CardSlotMachineWindow::IsStreakRunning() const {
    return Machine().cardSlotMachineLevel == 0 ||
           _time->ServerNow() < DateTime::FromUnixMilliseconds(Machine().cardSlotMachineEndTime);
}

void CardSlotMachineWindow::TimerEnd() {
    Machine().cardSlotMachineLevel = Machine().currentCountBattles = 0;
    Machine().cardSlotMachineEndTime = 0;
    SetTimer();
    ShowBattles();
    TellMenu();
    _clientRpcController->Send("profile", "resetCooldownCardSlotMachine");
}

void CardSlotMachineWindow::TellMenu() {
    _cardSlotMachinePanel->UpdateState();
    _mainMenuSceneController->CheckBattleMarks();
}

void CardSlotMachineWindow::OnChargeClick() {
    if (GlobalSceneObject::isCardSlotMachineOnAds) {
        _adsController->ShowAdChargeCardSlotMachine({this, &CardSlotMachineWindow::HandleShowResult});
        return;
    }
    if (_profileController->profileData->dogTags >= _shopList->shopListData->cardSlotMachineChargePrice)
        return Charge("chargeCardSlotMachineOnBuy");
    _notificationWnd->Show("dogtags", false, true);
    _notificationWnd->OnButtonCenter.Add(this, &CardSlotMachineWindow::Hide);
}

void CardSlotMachineWindow::HandleShowResult(AdsController::AdsShowResult result) {
    if (!AdsController::IsRewarded(result, "HandleShowResult")) return;
    Charge("chargeCardSlotMachine");
    _adsController->SetAdsRewardGetRepeat();
}

void CardSlotMachineWindow::Charge(const char* request) {
    _server->Ask("profile", request, New<EmptyArgs>(), {
        Answer(_profile->OnReceiveCardInCardSlotMachine, this, &CardSlotMachineWindow::OnChargeSuccess)});
}

void CardSlotMachineWindow::OnChargeSuccess(Ref<ReceiveCardInCardSlotMachineArgs> args) {
    if (args->cardType == CardType::None) return TakeUnseen();
    Machine().currentCountBattles = Rules().countBattles;
    TellMenu();
    SetTimer();
    if (!isShowing) WindowBehaviour::Show();
    SetChoiceCardState(true);
}

// Only a later version can show this card. If it stayed in the machine, no other would ever come. After a charge
// that was refused there is none to take, or one that the player knows and takes himself.
void CardSlotMachineWindow::TakeUnseen() {
    if (Machine().cardType != CardType::None) return;
    _clientRpcController->Send("profile", "choiceCardSlotMachine");
    OnGetClick();
}

void CardSlotMachineWindow::OnCardClicked(CrateCardView& card) {
    for (auto& other : cards) other->object->SetActive(other.Get() == &card);
    cardAnim->Stop();
    card.Invert([this, &card] { PutDown(card); });
    Machine().isChoiceCard = true;
    _clientRpcController->Send("profile", "choiceCardSlotMachine");
    int missing = Clamped(int64_t(Offer().priceForCountExtraCards) - _profileController->profileData->ammo);
    if (missing > 0) _analyticsController->SendNeed("currency", "soft", "slot_machine", missing, 0, false, "");
}

void CardSlotMachineWindow::OnGetClick() {
    if (_server->Ask("profile", "getCardCountCardSlotMachine", New<EmptyArgs>(), {
            Answer(_profile->OnChooseCardInCardSlotMachine, this, &CardSlotMachineWindow::ChooseCardSuccess)}))
        SetBattleProgressState();
}

void CardSlotMachineWindow::OnBuyClick() {
    if (!_shopController->HasAmmo(Offer().priceForCountExtraCards))
        return _notificationWnd->OnButtonCenter.Add(this, &CardSlotMachineWindow::Hide);
    if (_server->Ask("profile", "getExtraCardCountByAmmoCardSlotMachine", New<EmptyArgs>(), {
            Answer(_profile->OnBuyCardByAmmoCardSlotMachine, this, &CardSlotMachineWindow::BuyCardByAmmoSuccess)}))
        SetBattleProgressState();
}

void CardSlotMachineWindow::ChooseCardSuccess(Ref<ChooseCardInCardSlotMachineArgs> args) {
    ReceiveCard(args->cardCount, args->coolDown);
}

void CardSlotMachineWindow::BuyCardByAmmoSuccess(Ref<BuyCardByAmmoCardSlotMachineArgs> args) {
    if (args->cardCount < 1) return SetGetCardState();
    auto& player = *_profileController->profileData;
    String card = NameOf(Machine().cardType);
    int before = player.ammo;
    ReceiveCard(args->cardCount, args->coolDown, args->resultAmmo);
    _analyticsController->SendExpendCurrency("soft", "card_slot_machine", before - player.ammo, player.ammo,
                                             player.ammo, card);
}

// A card of which nothing comes was refused, and still lies there.
void CardSlotMachineWindow::ReceiveCard(int cardCount, int64_t timeEnd, std::optional<int> ammo) {
    if (cardCount < 1) return ShowState();
    auto type = Machine().cardType;
    auto card = New<SlotsCardData>(type, cardCount, CardType::None, CardType::None);
    _profileController->AddCard(card);
    if (ammo) _profileController->SetAmmo(*ammo);
    UpdateAfterGetCard(timeEnd);
    auto loot = New<LootFromChestData>();
    loot->SetCardByNation("None", {card});
    _openCrateWindow->Show(ChestType::None, loot);
    _profileController->SendCardReceiptCurrency(type, cardCount, "card_slot_machine");
}

// After the first card, which was a present, the machine is full at once.
void CardSlotMachineWindow::UpdateAfterGetCard(int64_t timeEnd) {
    auto& machine = Machine();
    machine.cardType = CardType::None;
    machine.isChoiceCard = false;
    machine.AddStepsCardSlotMachine(1);
    machine.currentCountBattles = machine.stepsCardSlotMachine == 1 ? Rules().countBattles : 0;
    if (machine.currentCountBattles == 0 && IsStreakRunning()) {
        machine.cardSlotMachineLevel = std::min(machine.cardSlotMachineLevel + 1, Levels().Count() - 1);
        if (machine.cardSlotMachineLevel == 1) machine.cardSlotMachineEndTime = timeEnd;
    }
    SetBattleProgressState();
    SetTimer();
    TellMenu();
    _analyticsController->SendWindow("card_slot_machine ", "click");
}

}
