#include "client/ads/ads_controller.h"
#include "base/log/log.h"
#include "client/common/analytics/analytics_controller.h"
#include "client/common/profile/profile_controller.h"
#include "client/common/services/service_settings.h"
#include "client/rpc/client_rpc_controller.h"
#include "client/rpc/profile/account.h"
#include "client/rpc/profile/profile.h"
#include "client/ui/notification_wnd.h"
#include "client/ui/waiting_window.h"
#include "engine/frame/frame.h"
#include "engine/outside/rewarded_ads.h"
#include "framework/rpc/time_client_rpc.h"

namespace Kestrova::Client {

using Type = AdsController::TypeAds;
using Place = AdsController::AdPlacement;

static constexpr struct Placement {
    const char* id;
    const char* name;  // for the advertisement service, and for the count
    Type type;
} placements[] = {
    {"speedUpChest", Place::rv_chest_boost_time, Type::to_open_chect},
    {"choiceCardSlotMachine", Place::rv_supply, Type::for_charge_card_slot_machine},
    {"clanbuildforcetime", Place::rv_guild_boost_build, Type::clan_build_force_time},
    {"swapShopCards", Place::rv_shop_refresh_daily_offer, Type::for_store_updates},
    {"cardRent", Place::rv_shop_card_rental, Type::for_rent},
    {"adsInsteadBuyCards", Place::rv_shop_card_daily_offer, Type::show_ads_instead_buy_cards},
    {"task_see_ads", "", Type::task_see_ads},  // nothing shows one for it yet
};

static const Placement* Find(const String& id) {
    for (auto& one : placements)
        if (id == one.id) return &one;
    return nullptr;
}

static const String& Unit() { return ServiceSettings::Get().adUnitId; }

void AdsController::InitAdSdk() {
    Hear(RewardedAds::onInitialised, &AdsController::InitializeRewardedAds);
    Hear(_profile->OnSetRestoreMainMenuData, &AdsController::SetRestoreMainMenuData);
    Hear(_clientRpcController->OnLogged, [this](auto) {
        if (*_lastClaim == Claim::OnItsWay) *_lastClaim = Claim::Lost;
    });
    Hear(Frame::onPause, [this](bool isPaused) { if (!isPaused) cover = nullptr; });  // should the service say nothing
    RewardedAds::SetKey(ServiceSettings::Get().adSdkKey);
    RewardedAds::Initialise();
    RewardedAds::SetHasUserConsent(true);
    RewardedAds::SetDoNotSell(false);
    RewardedAds::SetIsAgeRestrictedUser(false);
    RewardedAds::SetMuted(true);
}

void AdsController::InitializeRewardedAds(String version) {
    Log::Debug("[AdsController] version {0}", version);
    Hear(RewardedAds::onLoaded, [this](auto) { retryAttempt = 0; });
    Hear(RewardedAds::onLoadFailed, &AdsController::OnRewardedAdLoadFailedEvent);
    Hear(RewardedAds::onDisplayFailed, &AdsController::OnRewardedAdHiddenEvent);
    Hear(RewardedAds::onHidden, &AdsController::OnRewardedAdHiddenEvent);
    Hear(RewardedAds::onRewarded, [this](auto...) { AddReward(false); });
    LoadRewardedAd();
}

void AdsController::LoadRewardedAd() { RewardedAds::Load(Unit()); }

// After 2, 4, 8 seconds and so on, in the end every 64
void AdsController::OnRewardedAdLoadFailedEvent() {
    DoAfterDelay(float(1 << std::min(6, ++retryAttempt)), [this] { LoadRewardedAd(); });
}

void AdsController::OnRewardedAdHiddenEvent() {
    cover = nullptr;
    LoadRewardedAd();
}

bool AdsController::IsRewardedAdsAvailable() const { return RewardedAds::IsReady(Unit()); }
void AdsController::ShowRewardedAds(String placementId) { RewardedAds::Show(Unit(), placementId); }

bool AdsController::ShowAdSpeedUp(Asker<int> callback, int slotNum) {
    Asker<> withSlot;
    withSlot.Add([=](AdsShowResult result) { callback(result, slotNum); });
    return Show("ShowAdSpeedUp", "speedUpChest", withSlot);
}
bool AdsController::ShowAdChargeCardSlotMachine(Asker<> callback) {
    return Show("ShowAdChargeCardSlotMachine", "choiceCardSlotMachine", callback);
}
bool AdsController::ShowAdClanBuildForceTime(Asker<> callback) {
    return Show("ShowAdClanBuildForceTime", "clanbuildforcetime", callback);
}
bool AdsController::ShowAdSwapCards(Asker<> callback) { return Show("ShowAdSwapCards", "swapShopCards", callback); }
bool AdsController::ShowAdRentCard(Asker<> callback) { return Show("ShowAdRentCard", "cardRent", callback); }
bool AdsController::ShowAdsInsteadBuyCards(Asker<> callback) {
    return Show("ShowAdsInsteadBuyCards", "adsInsteadBuyCards", callback);
}

bool AdsController::IsRewarded(AdsShowResult result, const char* asker) {
    if (result == AdsShowResult::Failed) Log::Error(Format("[{0}] Video failed to show", asker));
    if (result == AdsShowResult::Skipped)
        Log::Warning(Format("[{0}] Video was skipped - Do NOT reward the player", asker));
    return result == AdsShowResult::Finished;
}

bool AdsController::Show(const char* operation, const char* placementId, Asker<> callback) {
    if (!IsRewardedAdsAvailable()) {
        Log::Warning(Format("[{0}] Warning! Video id={1} not ready!", operation, placementId));
        _notificationWnd->Show("ads_unavailable", false, false);
        return false;
    }
    _currentPlacementId = placementId;  // not before, since the reward for the last one may be on its way
    auto& placement = *Find(placementId);
    callbacks.Set(placementId, callback);
    currentPlacementForAnalytics = placement.name;
    Log::Debug("[{0}] {1}", operation, placement.name);
    cover = _waitingWindow->Cover();
    ShowRewardedAds(placement.name);
    SendView(placement.type, "begin");
    return true;
}

void AdsController::AddReward(bool isRepeatCall) {
    cover = nullptr;
    _profileController->SaveAdsCount(currentPlacementForAnalytics);
    auto* placement = Find(_currentPlacementId);
    if (!placement) return Log::Debug("[AdsController] Wrong Placement!");
    if (!isRepeatCall) {
        SendView(placement->type, "finished");
        _analyticsController->SendAdsViewFinish(_currentPlacementId);
    }
    callbacks.Get(_currentPlacementId, {})(AdsShowResult::Finished);
}

void AdsController::SendView(TypeAds type, String step) { _analyticsController->SendAdsView(NameOf(type), step); }

// The claim has arrived once the server answers a question right behind it. If a new login comes first, it is lost.
void AdsController::SetAdsRewardGetRepeat() {
    _lastClaim = std::make_shared<Claim>(Claim::OnItsWay);
    _time->GetServerTime([claim = _lastClaim] { *claim = Claim::Arrived; });
}

void AdsController::SetRestoreMainMenuData() {
    if (*_lastClaim != Claim::Lost) return;
    *_lastClaim = Claim::Arrived;  // unless the reward is claimed once more
    AddReward(true);
}

}
