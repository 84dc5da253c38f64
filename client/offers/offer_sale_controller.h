#pragma once
#include "client/offers/offer_sale_icon.h"
#include "common/data/card.h"
#include "framework/injection/reference.h"

namespace Kestrova::Client {

class BuyPiggyBankWindow;
class ClientRpcController;
class GlobalController;
class OfferSaleWindow;
class OfferStarterController;
class PanelShopSpecial;
class ProfileController;
class ServerRequests;
struct SetOfferSaleShowArgs;

// Decides when a sale offer begins, which the server then times, and keeps a button for each that runs.
class OfferSaleController : public BaseBehaviour {
public:
    CLASS(OfferSaleController, BaseBehaviour)
    using OfferType = OfferSaleInfo::OfferType;
    NEEDS(
        (ClientRpcController*) _clientRpcController,
        (GlobalController*) _globalController,
        (ProfileController*) _profileController,
        (ServerRequests*) _server,
        (Time*) _time,
        (Reference<BuyPiggyBankWindow>) _buyPiggyBankWindow,
        (Reference<OfferSaleWindow>) _offerSaleWindow,
        (Reference<OfferStarterController>) _offerStarterController,
        (Reference<PanelShopSpecial>) _panelShopSpecial)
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
    void CheckDisableOffer();
    void CheckActivateOfferEarlyThreeInOneCards();
    void CheckActivateOfferUpsaleThreeInOneChest();
    void CheckActivateOfferUpsaleThreeInOneAmmo();
    void CheckActivateOfferOfArena(OfferType offerType, const char* arenaKey);
    bool ShowOfferSaleBig(OfferType offerType);  // false if it can't begin now
    void SetOfferSaleShow(Ref<SetOfferSaleShowArgs> args);
};

}
