#pragma once
#include "common/base_behaviour.h"
#include "common/data/offer.h"
#include "framework/injection/reference.h"

namespace Engine { class Text; }
namespace Vantrel { class Time; }

namespace Kestrova::Client {

class ButtonClickHandler;
class OfferBtnAction;
class ShopTimer;
struct BuyOfferSaleSuccessfullyArgs;

// The battle pass, the German deck to try, and what comes of offers.
class MenuOffers : public BaseBehaviour {
public:
    CLASS(MenuOffers, BaseBehaviour)
    NEEDS(
        (class BattlePassProfileController*) _battlePassProfileController,
        (class ClientRpcController*) _clientRpcController,
        (class NotificationController*) _notificationController,
        (class Profile*) _profile,
        (class ProfileController*) _profileController,
        (Time*) _time,
        (Reference<class BattlePointsFlyWindow>) _flyWindow,
        (Reference<class MenuPanelTopAdditional>) _menuPanelTopAdditional,
        (Reference<class OfferCommonWindow>) _offerCommonWindow,
        (Reference<class OpenCrateWindow>) _openCrateWindow,
        (Reference<class PanelShopSpecial>) _panelShopSpecial,
        (Reference<class TryGermanDeckWindow>) _tryGermanDeckWindow)
    FIELDS(  // all of them among the shop's special offers
        (Link<ButtonClickHandler>) btnTryGermanDeck,
        (Link<Text>) txtTryGermanDeck,
        (Link<ShopTimer>) timerEndOffer,
        (Link<OfferBtnAction>) battlePassOfferBtn)
    CALLS(ShowTryGermanDeckWindow)

    void OnActivateInit();  // also after a lost connection has come back

    void ShowSmall(OfferCommonInfo::OfferType offerType, int levelPlayer);  // only in the shop from now on
    void CheckOfferBattlePass(int levelPlayer);  // -1: whatever the player's is
    void UpdateBattlePassBtnOfferStates(int levelPlayer);
    void ShowOfferCommonAfterFlyPoint(OfferCommonInfo::OfferType offerType, std::function<void()> actionPurchase,
                                      std::function<void()> actionClose);

    void CheckTryGermanDeck();
    void CheckActiveBtnTryGermanDeck();
    void SetEndOfferTryGermanDeck();
    void EndOfferTimer();
    void ShowTryGermanDeckWindow();
    void ShowTryGermanDeckAfterFlyPoint(std::function<void()> actionClose);
    void SetBlackBackTryGermanDeck(bool visible);

    void OnWake() override { BuildUp(); }
    void OnEnabled() override;

private:
    void SetOfferCommonState(OfferCommonInfo::OfferType offerType, OfferCommonInfo::OfferCommonState state,
                             const char* what, Ref<Record> args);
    TryGermanDeckInfo::TryGermanDeckState& StateOfGermanDeck();
    void TellAboutGermanDeck(const char* what);
    void ShowTryGermanDeckAfterPlay();
    void SetCooldownTryGermanDeck();
    void ShowTimedGermanDeck(std::function<void()> actionClose);
    void OnBuyGermanDeckSuccessfully();
    void OnBuyOfferSaleSuccessfully(Ref<BuyOfferSaleSuccessfullyArgs> args);

    std::function<void()> _actionCloseTryGermanDeck;
};

}
