#pragma once
#include "common/base_behaviour.h"
#include "framework/injection/reference.h"

namespace Vantrel { class Time; }

namespace Kestrova::Client {

class AnalyticsController;
class ClientRpcController;
class GlobalController;
class OfferSaleController;
class OfferStarterWindow;
class OpenCrateWindow;
class Profile;
class ProfileController;
class ServerRequests;
class TriggerSystem;
struct BuyOfferStarterSuccessfullyArgs;
struct UpdateEmojiPackArgs;

// The offer for a new player, who gets it once the menu's tutorial is over.
class OfferStarterController : public BaseBehaviour {
public:
    CLASS(OfferStarterController, BaseBehaviour)
    static constexpr const char* OfferName = "offer_starter";
    NEEDS(
        (AnalyticsController*) _analyticsController,
        (ClientRpcController*) _clientRpcController,
        (GlobalController*) _globalController,
        (Profile*) _profile,
        (ProfileController*) _profileController,
        (ServerRequests*) _server,
        (Time*) _time,
        (TriggerSystem*) _triggerSystem,
        (Reference<OfferSaleController>) _offerSaleController,
        (Reference<OfferStarterWindow>) _offerStarterWindow,
        (Reference<OpenCrateWindow>) _openCrateWindow)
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
    void SetOfferStarterShow();
    void BuyOfferStarterSuccessfully(Ref<BuyOfferStarterSuccessfullyArgs> args);
    void OnCrateWindowHideChest();

    List<Ref<UpdateEmojiPackArgs>> _emojiIdPacks;  // of the last grant; they come after its chest
};

}
