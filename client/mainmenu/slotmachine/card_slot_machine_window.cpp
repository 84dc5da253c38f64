#include "client/mainmenu/slotmachine/card_slot_machine_window.h"
#include "client/common/analytics/analytics_controller.h"
#include "client/common/global_scene_object.h"
#include "client/common/profile/profile_controller.h"
#include "client/common/profile/profile_data.h"
#include "client/mainmenu/crates/crate_card_view.h"
#include "client/ui/menu_timers.h"
#include "client/ui/price_label.h"
#include "common/lists/shop_list.h"
#include "common/strings.h"
#include "engine/motion/moves.h"
#include "framework/rpc/time.h"

namespace Kestrova::Client {

using CardType = CardInfo::CardType;

constexpr float ChosenMoveTime = 0.3f;

void CardSlotMachineWindow::OnWake() {
    WindowBehaviour::OnWake();
    for (auto& card : cards) card->Clicked.Add(this, &CardSlotMachineWindow::OnCardClicked);
}

void CardSlotMachineWindow::OnEnabled() { Hear(timerProgress->OnTimerEnd, &CardSlotMachineWindow::TimerEnd); }

// The very first card is a present: the window opens with it.
void CardSlotMachineWindow::Show() {
    Rules();  // fails without the server's table, before a window opens in which nothing works
    if (Machine().stepsCardSlotMachine == 0 && Machine().cardType == CardType::None)
        return Charge("chargeCardSlotMachine");
    WindowBehaviour::Show();
    _analyticsController->SendWindow("card_slot_machine ", "opened");
}

void CardSlotMachineWindow::ShowWnd() {
    WindowBehaviour::ShowWnd();
    SetTimer();
    ShowState();
}

void CardSlotMachineWindow::ShowState() {
    if (Machine().cardType == CardType::None) SetBattleProgressState();
    else if (Machine().isChoiceCard) SetGetCardState();
    else SetChoiceCardState(false);
}

static void ShowFirst(const List<Link<SceneObject>>& signs, int count) {
    for (int i = 0; i < signs.Count(); ++i) signs[i]->SetActive(i < count);
}

void CardSlotMachineWindow::ShowStreak() {
    ShowFirst(imgProgressCircleList, Machine().cardSlotMachineLevel + 1);
    auto levels = Levels();
    for (int i = 0; i < std::min(levels.Count(), txtPercentList.Count()); ++i)
        txtPercentList[i]->text = Format("{0}%", levels[i]->cardDropPercentByRarity.Get("Epic"));
}

// Level 0 has no time to lose.
void CardSlotMachineWindow::SetTimer() {
    ShowStreak();
    timerProgress->Stop();
    timerProgress->SetTimerActive(Machine().cardSlotMachineLevel > 0);
    if (Machine().cardSlotMachineLevel == 0) return;
    if (!IsStreakRunning()) return TimerEnd();
    int64_t end = Machine().cardSlotMachineEndTime;
    timerProgress->StartTimer(end);
}

void CardSlotMachineWindow::SetBattleProgressState() {
    pnlChoice->SetActive(false);
    pnlCharge->SetActive(true);
    machine->SetActive(true);
    ShowBattles();
}

void CardSlotMachineWindow::ShowBattles() {
    int done = Machine().currentCountBattles, needed = Rules().countBattles;
    chargeTitleText->text = Strings::Get("str_card_slot_machine_play_matches", needed);
    ShowFirst(battleIconList, done);
    chargeBtn->SetActive(done == needed);
    bool isForAd = GlobalSceneObject::isCardSlotMachineOnAds;
    chargeForAd->SetActive(isForAd);
    chargeForGold->SetActive(!isForAd);
    ShowPrice(*chargeBtnPrice, _shopList->shopListData->cardSlotMachineChargePrice,
              _profileController->profileData->dogTags);
}

void CardSlotMachineWindow::SetChoiceCardState(bool withAnim) {
    ShowCards(true);
    ShowBattles();
    chargeBtn->SetActive(false);
    cardAnim->Play(withAnim ? "cards_appearance" : "cards_idle");
}

void CardSlotMachineWindow::SetGetCardState() {
    ShowCards(false);
    auto& card = *cards[0];
    card.SetOpenState();
    card.SetStartScale(cardSizeEnd);
    card.object->rectangle->anchoredPosition = cardPosEnd;
    card.ShowInfoMain();
    ShowChoiceBtns();
}

// All four face down, or the one that was turned over
void CardSlotMachineWindow::ShowCards(bool isChoice) {
    pnlCharge->SetActive(isChoice);
    machine->SetActive(false);
    pnlChoice->SetActive(true);
    objChoiceTitle->SetActive(isChoice);
    pnlChoiceBtns->SetActive(false);
    cardAnim->Stop();
    auto drawn = New<SlotsCardData>(Machine().cardType, Offer().countCards, CardType::None, CardType::None);
    for (auto& card : cards) {
        Tween::StopAll(card->object);
        card->object->SetActive(isChoice || card == cards[0]);
        card->Init(drawn, false);
        card->SetInvertState();
        card->ShowWithoutAnim();
        card->SetStartScale(1);
        card->SetInteractable(isChoice);
    }
}

void CardSlotMachineWindow::PutDown(CrateCardView& chosen) {
    objChoiceTitle->SetActive(false);
    chosen.ShowInfoMain();
    ScaleTo(chosen.object, cardSizeEnd, ChosenMoveTime);
    MoveAnchored(chosen.object, cardPosEnd, ChosenMoveTime, {.onComplete = [this] { ShowChoiceBtns(); }});
}

void CardSlotMachineWindow::ShowChoiceBtns() {
    pnlCharge->SetActive(false);
    pnlChoiceBtns->SetActive(true);
    txtCardCount->text = Format("x {0}", Offer().countCards);
    txtAddCardCount->text = Format("x {0}", Offer().countExtraCards);
    ShowPrice(*txtAddCardPrice, Offer().priceForCountExtraCards, _profileController->profileData->ammo);
}

}
