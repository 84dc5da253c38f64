#pragma once
#include <optional>
#include "client/ads/ads_controller.h"
#include "client/ui/window_behaviour.h"
#include "common/data/card_slot_machine.h"
#include "engine/motion/animator.h"

namespace Engine {
class Text;
}
namespace Vantrel { class Time; }

namespace Kestrova::Client {

class ChestTimer;
class CrateCardView;

// Battles fill the machine. Charged, it deals four cards; the player turns one over and takes it, or more of it for
// ammo. Each card that he takes before the streak ends raises his level, and with it the chance of rare ones.
//
// What happens to the machine is in machine.cpp, what the player sees of it in card_slot_machine_window.cpp.
class CardSlotMachineWindow : public WindowBehaviour {
public:
    CLASS(CardSlotMachineWindow, WindowBehaviour)
    NEEDS(
        (class AnalyticsController*) _analyticsController,
        (class CardDataListController*) _cardDataListController,
        (class CardSlotMachineParamsController*) _cardSlotMachineParamsController,
        (class ClientRpcController*) _clientRpcController,
        (class Profile*) _profile,
        (class ProfileController*) _profileController,
        (class ServerRequests*) _server,
        (class ShopList*) _shopList,
        (Time*) _time,
        (Reference<AdsController>) _adsController,
        (Reference<class CardSlotMachinePanel>) _cardSlotMachinePanel,
        (Reference<class MainMenuSceneController>) _mainMenuSceneController,
        (Reference<class NotificationWnd>) _notificationWnd,
        (Reference<class OpenCrateWindow>) _openCrateWindow,
        (Reference<class ShopController>) _shopController)
    FIELDS(
        // The streak: a circle and the chance of an epic card for each level
        (List<Link<SceneObject>>) imgProgressCircleList,
        (List<Link<Text>>) txtPercentList,
        (Link<ChestTimer>) timerProgress,
        // While it fills
        (Link<SceneObject>) machine,
        (Link<SceneObject>) pnlCharge,      // is there also beside the cards
        (Link<Text>) chargeTitleText,
        (List<Link<SceneObject>>) battleIconList,
        (Link<SceneObject>) chargeBtn,
        (Link<SceneObject>) chargeForAd,    // the button's two looks
        (Link<SceneObject>) chargeForGold,
        (Link<Text>) chargeBtnPrice,
        // While a card is chosen
        (Link<SceneObject>) pnlChoice,
        (Link<SceneObject>) objChoiceTitle,
        (List<Link<CrateCardView>>) cards,
        (Link<Animator>) cardAnim,          // deals them
        (Vector2) cardPosEnd,               // where the chosen one lies, ...
        (float, 1) cardSizeEnd,             // ... and how large it is there
        // And taken
        (Link<SceneObject>) pnlChoiceBtns,
        (Link<Text>) txtCardCount,
        (Link<Text>) txtAddCardCount,
        (Link<Text>) txtAddCardPrice)
    CALLS(OnChargeClick, OnGetClick, OnBuyClick)

    void Show() override;
    void ShowWnd() override;
    void TimerEnd();  // the streak is over

    void OnWake() override;
    void OnEnabled() override;

private:
    CardSlotMachineProfile& Machine() const;
    const CardSlotMachineData& Rules() const;
    List<Ref<LevelSlotMachineData>> Levels() const;
    const CardRaritySlotMachineData& Offer() const;  // for the card that was drawn
    bool IsStreakRunning() const;

    // What it shows
    void ShowState();
    void SetBattleProgressState();
    void SetChoiceCardState(bool withAnim);
    void SetGetCardState();
    void SetTimer();
    void ShowStreak();
    void ShowBattles();
    void ShowCards(bool isChoice);
    void PutDown(CrateCardView& chosen);
    void ShowChoiceBtns();

    // What happens to it
    void OnChargeClick();
    void HandleShowResult(AdsController::AdsShowResult result);
    void Charge(const char* request);
    void OnChargeSuccess(Ref<struct ReceiveCardInCardSlotMachineArgs> args);
    void TakeUnseen();
    void OnCardClicked(CrateCardView& card);
    void OnGetClick();
    void OnBuyClick();
    void ChooseCardSuccess(Ref<struct ChooseCardInCardSlotMachineArgs> args);
    void BuyCardByAmmoSuccess(Ref<struct BuyCardByAmmoCardSlotMachineArgs> args);
    void ReceiveCard(int cardCount, int64_t timeEnd, std::optional<int> ammo = {});  // left, if he has paid
    void UpdateAfterGetCard(int64_t timeEnd);
    void TellMenu();
};

}
