#pragma once
#include "base/values/list.h"
#include "common/base_behaviour.h"
#include "framework/injection/reference.h"

namespace Vantrel { class Time; }

namespace Kestrova::Client {

struct BuyOfferStarterSuccessfullyArgs;
struct SetOfferStarterShowArgs;
struct UpdateEmojiPackArgs;

// The offer for a new player, who gets it once the menu's tutorial is over.
class OfferStarterController : public BaseBehaviour {
public:
    CLASS(OfferStarterController, BaseBehaviour)
    static constexpr const char* OfferName = "offer_starter";
    NEEDS(
        (class AnalyticsController*) _analyticsController,
        (class ClientRpcController*) _clientRpcController,
        (class GlobalController*) _globalController,
        (class OfferStarterParamsList*) _offerStarterParamsList,
        (class Profile*) _profile,
        (class ProfileController*) _profileController,
        (class ServerRequests*) _server,
        (Time*) _time,
        (class TriggerSystem*) _triggerSystem,
        (Reference<class OfferSaleController>) _offerSaleController,
        (Reference<class OfferStarterWindow>) _offerStarterWindow,
        (Reference<class OpenCrateWindow>) _openCrateWindow)
    FIELDS((Link<SceneObject>) offerStarterIcon)  // the menu's button
    CALLS(OpenWindow)

    void CheckActivateOffer();
    void UpdateBtnOfferStates();
    bool IsShown() const;

    void OnWake() override { BuildUp(); }
    void OnEnabled() override;
    void OnBegin() override;

private:
    void OpenWindow();
    void SetOfferStarterShow(Ref<SetOfferStarterShowArgs> args);
    void BuyOfferStarterSuccessfully(Ref<BuyOfferStarterSuccessfullyArgs> args);
    void OnCrateWindowHideChest();

    List<Ref<UpdateEmojiPackArgs>> _emojiIdPacks;  // of the last grant; they come after its chest
};

}
