#pragma once
#include "client/offers/offer_btn_action.h"

namespace Kestrova::Common::Data {
struct OfferRewardElement;
}

namespace Kestrova::Client {

class PanelShopSpecialElement;
struct BuyOfferPromoSuccessfullyArgs;
struct GetPromoSuccessfullArgs;

// The shop's special offers: panels that the menu switches, and a tile for each promo offer that the player has seen.
// The game marks moments at which a promo fits; they wait in a queue, and each start of the menu shows the first.
class PanelShopSpecial : public BaseBehaviour {
public:
    CLASS(PanelShopSpecial, BaseBehaviour)
    NEEDS(
        (class AnalyticsController*) _analyticsController,
        (class ClientRpcController*) _clientRpcController,
        (class GlobalController*) _globalController,
        (class NotificationController*) _notificationController,
        (Profile*) _profile,
        (ProfileController*) _profileController,
        (ServerRequests*) _server,
        (Time*) _time,
        (Reference<class GetPowerCardsWindow>) _getPowerCardsWindow,
        (Reference<class OfferSpecialWindow>) _offerSpecialWindow,
        (Reference<class OpenCrateWindow>) _openCrateWindow,
        (Reference<class TutorialPanel>) _tutorialPanel)
    FIELDS(
        (Link<SceneObject>) pnlFridayOffer,
        (Link<ShopTimer>) fridayTimer,
        (Link<PanelShopSpecialElement>) tile,  // the model of all others
        (Link<SceneObject>) lotsParent,        // their heading, then all panels and tiles
        (List<Link<CommonOfferBtnAction>>) commonOffers)

    void Init();
    void UpdateSize();  // to what is shown
    void ShowPromoImmediately(String placementId);
    void GetPromo(String promoId, std::function<void(String)> callbackAction);
    void Unlock(String promoId);
    void RemoveOffer(String productId);

    void OnWake() override { BuildUp(); }
    void OnEnabled() override;
    void OnBegin() override;

private:
    void ShowWeeklyOffer(bool isShown);
    void UpdateNotification(const String& dayOffer);
    Routine ShowFirstPromo();
    void OfferShown(String placementId, String promoId);
    void GetPromoSuccessfull(Ref<GetPromoSuccessfullArgs> args);
    Routine ShowPromo(Ref<GetPromoSuccessfullArgs> args);
    void InitPromo();
    void OnBuyOfferPromoSuccessfully(Ref<BuyOfferPromoSuccessfullyArgs> args);

    Map<String, PanelShopSpecialElement*> offersDic;
    std::function<void(String)> _callbackShowPromo;
};

// The tile of a promo offer
class PanelShopSpecialElement : public BaseBehaviour {
public:
    CLASS(PanelShopSpecialElement, BaseBehaviour)
    NEEDS(
        (ProfileController*) _profileController,
        (Reference<PanelShopSpecial>) _panelShopSpecial,
        (Reference<ReferencesContainers>) _referencesContainers)
    FIELDS(
        (Link<Image>) picture,
        (Link<Text>) offerName,
        (Link<Text>) offerDesc,
        (Link<Text>) offerBigText,
        (Link<OfferLot>) lot,
        (Link<ShopTimer>) timer)

    void Init(String offerProductId, const OfferRewardElement& reward, int64_t timeEnd);
    void RemoveOffer();

    void OnWake() override { BuildUp(); }
    void OnEnabled() override;

private:
    String _offerProductId;
};

}
