#include "client/offers/piggybank/offer_piggy_bank.h"
#include "client/common/analytics/analytics_controller.h"
#include "client/common/profile/profile_controller.h"
#include "client/common/profile/profile_data.h"
#include "client/offers/piggybank/buy_piggy_bank_window.h"
#include "client/rpc/server_requests.h"
#include "client/ui/menu_timers.h"
#include "common/data/battle_points.h"
#include "common/data/piggy_bank.h"
#include "engine/frame/frame.h"
#include "engine/ui/image.h"
#include "engine/ui/text.h"
#include "framework/rpc/empty_args.h"
#include "framework/rpc/time.h"

namespace Kestrova::Client {

void OfferPiggyBank::OnWake() {
    BuildUp();
    Frame::onPause.Add(this, &OfferPiggyBank::OnPause);
}

void OfferPiggyBank::OnEnabled() {
    Hear(_profileController->OnChangePiggyBankCharging, &OfferPiggyBank::UpdateProgress);
    UpdateProgress();
}

void OfferPiggyBank::OnPause(bool isPause) {
    if (!isPause && IsOn()) UpdateProgress();
}

void OfferPiggyBank::ShowWindow() {
    if (_buyPiggyBankWindow) _buyPiggyBankWindow->Show();
}

void OfferPiggyBank::UpdateProgress() {
    auto& data = _profileController->profileData;
    bool isOffered = data && data->battlePointsRewardProfile->GetRewardState("piggy_bank");
    SetActive(isOffered);
    ownTimer->OnTimerEnd.Remove(this, &OfferPiggyBank::TimerEnd);
    if (!isOffered) return;

    _profileController->AddOfferToShowedQueue("piggy_bank");
    auto& bank = *data->piggyBankProfile;
    bool isFull = bank.charging == 100;
    pnlTimer->SetActive(isFull);
    pnlProgressBar->SetActive(!isFull);
    percentSafe->text = Format("{0}%", bank.charging);
    progressBarSafe->fill = bank.charging / 100.f;
    safeIcon->picture = safeLevels[std::clamp(bank.level, 0, safeLevels.Count() - 1)];
    _analyticsController->SendChestActivity("chest_PiggyBank", isFull ? "avaliable_to_open" : "avaliable_to_collect");
    if (isFull) SetTimer();
}

void OfferPiggyBank::SetTimer() {
    int64_t end = _profileController->profileData->piggyBankProfile->endCoolDown;
    auto left = _time->Until(end);
    if (left <= TimeSpan()) return TimerEnd();
    ownTimer->StartTimer(end);
    ownTimer->OnTimerEnd.Add(this, &OfferPiggyBank::TimerEnd);
}

// Nobody opened it in time: it begins to fill anew, and once more when the server knows, since a chest whose loot is
// still on its way has been put into the old one.
void OfferPiggyBank::TimerEnd() {
    ownTimer->OnTimerEnd.Remove(this, &OfferPiggyBank::TimerEnd);
    BeginAnew();
    Event<> arrived;
    arrived.Add(this, &OfferPiggyBank::BeginAnew);
    _server->Deliver("profile", "resetPiggyBankCharging", New<EmptyArgs>(), arrived, false);  // he has pressed nothing
}
void OfferPiggyBank::BeginAnew() { _profileController->SetPiggyCharging(0); }

double OfferPiggyBank::GetTimeCoolDown() const { return ownTimer->secondsLeft; }

}
