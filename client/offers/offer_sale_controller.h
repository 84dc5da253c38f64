#pragma once
#include "client/offers/offer_sale_icon.h"
#include "common/data/card.h"
#include "framework/injection/reference.h"

namespace Kestrova::Client {

struct SetOfferSaleShowArgs;

// Decides when a sale offer begins, which the server then times, and ends it. Each that runs has a button.
class OfferSaleController : public BaseBehaviour {
public:
    CLASS(OfferSaleController, BaseBehaviour)
    using OfferType = OfferSaleInfo::OfferType;
    NEEDS(
        (class ClientRpcController*) _clientRpcController,
        (class GlobalController*) _globalController,
        (class OfferSaleParamsList*) _offerSaleParamsList,
        (class ProfileController*) _profileController,
        (class ServerRequests*) _server,
        (Time*) _time,
        (Reference<class BuyPiggyBankWindow>) _buyPiggyBankWindow,
        (Reference<class OfferSaleWindow>) _offerSaleWindow,
        (Reference<class OfferStarterController>) _offerStarterController,
        (Reference<class PanelShopSpecial>) _panelShopSpecial)
    FIELDS((List<Link<OfferSaleIcon>>) icons)

    void CheckOffersOnStart();
    void UpdateBtnOfferStates();
    void UpdatePositionButtons();  // the oldest offer comes first
    bool IsLimitButton(String offerName) const;  // enough offers run already

    void OnWake() override;
    void OnEnabled() override;
    void OnBegin() override { CheckOffersOnStart(); }

private:
    bool IsNew(OfferType offerType) const;
    void EndOffer(OfferType offerType);
    void EndTimerOfferType(OfferType offerType);
    void CheckDisableOffer();
    void CheckActivateOfferEarlyThreeInOneCards();
    void CheckActivateOfferUpsaleThreeInOneChest();
    void CheckActivateOfferUpsaleThreeInOneAmmo();
    void CheckActivateOfferOfArena(OfferType offerType, const char* arenaKey);
    bool ShowOfferSaleBig(OfferType offerType);  // false if it can't begin now
    void SetOfferSaleShow(Ref<SetOfferSaleShowArgs> args);
};

}
