#pragma once
#include "base/values/map.h"
#include "common/base_behaviour.h"
#include "framework/injection/reference.h"

namespace Vantrel { class TimeClientRpc; }

namespace Kestrova::Client {

// Advertisements that the player watches for a reward. It keeps one loaded. Whoever offers one asks for it and claims
// the reward himself, once he hears that it was watched to its end:
//
//     _adsController->ShowAdSwapCards({this, &PanelShopCards::HandleShowAdSwapCards});
//
// He calls SetAdsRewardGetRepeat right after his claim: if the line was down, he hears of the same reward again when it
// is back. Of one that wasn't watched to its end he hears nothing.
class AdsController : public BaseBehaviour {
public:
    CLASS(AdsController, BaseBehaviour)
    MEMBER_PLAIN_ENUM(AdsShowResult, Failed, Skipped, Finished)
    // As analytics calls them
    MEMBER_PLAIN_ENUM(TypeAds, to_open_chect, for_rent, for_store_updates, for_charge_card_slot_machine,
        clan_build_force_time, task_see_ads, show_ads_instead_buy_cards)
    // As the advertisement service calls them. Each has its count in PlayerData.
    struct AdPlacement {
        static constexpr const char* rv_shop_card_rental = "rv_shop_card_rental";
        static constexpr const char* rv_shop_card_daily_offer = "rv_shop_card_daily_offer";
        static constexpr const char* rv_shop_refresh_daily_offer = "rv_shop_refresh_daily_offer";
        static constexpr const char* rv_supply = "rv_supply";
        static constexpr const char* rv_chest_boost_time = "rv_chest_boost_time";
        static constexpr const char* rv_guild_boost_build = "rv_guild_boost_build";
    };
    NEEDS(
        (class AnalyticsController*) _analyticsController,
        (class ProfileController*) _profileController,
        (class ClientRpcController*) _clientRpcController,
        (class Profile*) _profile,
        (TimeClientRpc*) _time,
        (Reference<class NotificationWnd>) _notificationWnd,
        (Reference<class WaitingWindow>) _waitingWindow)

    // Who wants to hear of it: a component and its method. It is forgotten with its scene.
    template <class... More> struct Asker : Event<AdsShowResult, More...> {
        Asker() = default;
        template <class T, class Method> Asker(T* asker, Method method) { this->Add(asker, method); }
    };

    // Each covers the screen until the player is back. When there is none to show, he is told so, and it is false.
    bool ShowAdSpeedUp(Asker<int> callback, int slotNum);  // who is told the slot's number, too
    bool ShowAdChargeCardSlotMachine(Asker<> callback);
    bool ShowAdClanBuildForceTime(Asker<> callback);
    bool ShowAdSwapCards(Asker<> callback);
    bool ShowAdRentCard(Asker<> callback);
    bool ShowAdsInsteadBuyCards(Asker<> callback);

    // Whether there is a reward for it; else the log says why not, in the asker's name.
    static bool IsRewarded(AdsShowResult result, const char* asker);
    void SetAdsRewardGetRepeat();

    bool IsRewardedAdsAvailable() const;
    void ShowRewardedAds(String placementId);  // for nothing

    void OnWake() override { BuildUp(); }
    void OnBegin() override { InitAdSdk(); }

private:
    void InitAdSdk();
    void InitializeRewardedAds(String version);
    void LoadRewardedAd();
    void OnRewardedAdLoadFailedEvent();
    void OnRewardedAdHiddenEvent();
    void SetRestoreMainMenuData();

    bool Show(const char* operation, const char* placementId, Asker<> callback);
    void AddReward(bool isRepeatCall);
    void SendView(TypeAds type, String step);

    // Who asked last, by placement. They outlive the scene, as an advertisement may.
    static inline Map<String, Asker<>> callbacks;

    String _currentPlacementId = "";  // of the last one that was asked for
    enum class Claim { Arrived, OnItsWay, Lost };
    std::shared_ptr<Claim> _lastClaim = std::make_shared<Claim>(Claim::Arrived);
    std::shared_ptr<void> cover;  // while the player watches
    int retryAttempt = 0;         // how often in a row none could be loaded
    String currentPlacementForAnalytics = "";
};

}
