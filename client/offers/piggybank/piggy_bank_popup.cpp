#include "client/offers/piggybank/piggy_bank_popup.h"
#include "client/common/global_controller.h"
#include "client/common/profile/profile_controller.h"
#include "client/common/profile/profile_data.h"
#include "client/mainmenu/crates/open_crate_window.h"
#include "client/mainmenu/horizontal_scroll_snap.h"
#include "client/offers/piggybank/buy_piggy_bank_window.h"
#include "client/offers/piggybank/offer_piggy_bank.h"
#include "client/offers/piggybank/piggy_bank_ready_window.h"
#include "common/data/battle_points.h"
#include "common/data/piggy_bank.h"
#include "engine/motion/moves.h"
#include "engine/ui/image.h"
#include "engine/ui/text.h"

namespace Kestrova::Client {

constexpr float ShownX = 8, HiddenX = 170;
constexpr float SlideTime = 0.5f, FillTime = 0.5f, PauseBeforeHiding = 1;

void PiggyBankPopup::OnEnabled() {
    Hear(_profileController->OnChangePiggyBankCharging, &PiggyBankPopup::UpdateProgress);
    if (_openCrateWindow) Hear(_openCrateWindow->HideOpenCrateWindow, &PiggyBankPopup::TryShowPanel);
}

void PiggyBankPopup::UpdateProgress() {
    _needShowPanel |= _profileController->profileData->battlePointsRewardProfile->GetRewardState("piggy_bank");
}

void PiggyBankPopup::TryShowPanel() {
    if (!std::exchange(_needShowPanel, false)) return;
    int before = _profileController->_oldChargePiggyBank;
    int now = _profileController->profileData->piggyBankProfile->charging;
    if (before == now) return;
    bool isBesideBank = _horizontalScrollSnap && _horizontalScrollSnap->CurrentScreen() == int(PanelScreenType::Battle);
    if (isBesideBank) {
        if (now >= 100 && !_piggyBankReadyWindow->isShowing) _piggyBankReadyWindow->Show();
        return;
    }
    SetProgress(before);
    Slide(ShownX, [=, this] { Charge(before, now); });
}

void PiggyBankPopup::Charge(int oldPercent, int newPercent) {
    _needShowAnimReady = newPercent >= 100;
    auto show = [=, this](float part, bool) { SetProgress(oldPercent + int((newPercent - oldPercent) * part)); };
    Tween::Start(movePanel, FillTime, show, {.onComplete = [this] {
        DoAfterDelay(PauseBeforeHiding, [this] { HidePanel(); });
    }});
}

void PiggyBankPopup::HidePanel() {
    Slide(HiddenX, nullptr);
    if (std::exchange(_needShowAnimReady, false)) _piggyBankReadyWindow->Show();
}

void PiggyBankPopup::ClickShowDialog() {
    if (_buyPiggyBankWindow->btnOfferPiggyBank) _buyPiggyBankWindow->btnOfferPiggyBank->UpdateProgress();
    if (!_buyPiggyBankWindow->isShowing) _buyPiggyBankWindow->Show();
    _needShowAnimReady = false;
    HideForce();
}

void PiggyBankPopup::Slide(float x, std::function<void()> onComplete) {
    auto place = movePanel->LocalPosition();
    Tween::StopAll(movePanel);
    MoveLocal(movePanel, {x, place.y, place.z}, SlideTime, {.onComplete = onComplete});
}

void PiggyBankPopup::HideForce() {
    Tween::StopAll(movePanel);
    movePanel->SetLocalPosition({HiddenX, movePanel->LocalPosition().y, 0});
}

void PiggyBankPopup::SetProgress(int progressPercent) {
    percentSafe->text = Format("{0}%", progressPercent);
    progressBarSafe->fill = progressPercent / 100.f;
}

}
