// How a chest opens sooner than by waiting: for dog tags, or for an advertisement.
#include "base/log/log.h"
#include "client/common/analytics/analytics_controller.h"
#include "client/common/params/parameter_lists.h"
#include "client/common/profile/profile_controller.h"
#include "client/common/profile/profile_data.h"
#include "client/mainmenu/chests/chest_slot_element.h"
#include "client/mainmenu/chests/menu_chest_controller.h"
#include "client/mainmenu/chests/unlock_crate_window.h"
#include "client/rpc/client_rpc_controller.h"
#include "client/rpc/profile/chests.h"
#include "client/rpc/profile/profile.h"
#include "client/rpc/server_requests.h"
#include "client/ui/menu_timers.h"
#include "client/ui/notification_wnd.h"
#include "framework/rpc/time.h"

namespace Kestrova::Client {

using SlotStates = ChestSlotElement::SlotStates;

void MenuChestController::ReportChest(ChestType type, const char* source) {
    _analyticsController->SendReceiptCurrency("chest_" + NameOf(type), source, 1, 1);
}

// Whoever can't pay is led to the shop by the message.
void MenuChestController::OpenForceClick(int slotNum, double priceOpenForce) {
    if (priceOpenForce > _profileController->profileData->dogTags)
        return _notificationWnd->Show("dogtags", false, false);
    _priceOpenChestForce = int(priceOpenForce);
    _server->Ask("profile", "openChestForce", New<OpenChestForceArgs>(slotNum, -1),
                 {Answer(_profile->OnGetChestLoot, this, &MenuChestController::OnOpenChestForce)});
}

void MenuChestController::OnOpenChestForce(Ref<GetChestLootArgs> args) {
    if (args->IsRefused()) return;
    if (args->slot) CancelNotificationSlot(args->slot->slotNumber);
    auto chest = NameOf(args->chestType);
    _analyticsController->SendExpendCurrency("hard", "unlock_chest_" + chest, _priceOpenChestForce,
                                             _profileController->profileData->dogTags, 1, chest);
    ReportChest(args->chestType, "open_on_hard");
}

void MenuChestController::SpeedUpClick(int slotNum) {
    _adsController->ShowAdSpeedUp({this, &MenuChestController::HandleShowResult}, slotNum);
}

void MenuChestController::HandleShowResult(AdsController::AdsShowResult result, int slotNum) {
    if (!AdsController::IsRewarded(result, "HandleShowResult")) return;
    _unlockCrateWindow->Hide();
    _profile->OnGetChestLoot.AddIfMissed(this, &MenuChestController::OnSpeedUpAndGetChestLoot);
    // It counts with the answer: the claim may be lost, or meet a new profile that was written before it.
    _server->AskQuietly("profile", "speedUpOpeningChest", New<SpeedUpOpeningChestArgs>(slotNum),
                        {Answer(_profile->OnUpdateChestSlot, this, &MenuChestController::AddSpeedUpCount),
                         Answer(_profile->OnGetChestLoot, this, &MenuChestController::AddSpeedUpCount)});
    _adsController->SetAdsRewardGetRepeat();
}

int MenuChestController::SpeedUpAllowance() const {
    return _menuParamsListController->menuParamsList->menuParamsData->slotTimeSpeedUpCount;
}

// After so many there is a pause.
void MenuChestController::AddSpeedUpCount() {
    auto& player = *_profileController->profileData;
    if (++player.slotSpeedUpCount >= SpeedUpAllowance()) {
        int64_t pause = _menuParamsListController->menuParamsList->menuParamsData->slotTimeSpeedUpCooldown;
        player.slotSpeedUpCooldown = (_time->Timestamp() + pause) * 1000;
        StartSpeedUpTimer(player.slotSpeedUpCooldown);
    }
    ShowSpeedUps();
}

void MenuChestController::ShowSpeedUps() {
    for (auto& slot : slots)
        if (slot->GetSlotState() == SlotStates::Active) slot->UpdateSpeedUpPanel();
}

void MenuChestController::StartSpeedUpTimer(int64_t time) {
    chestSpeedUpTimer->StartTimer(time);
}

void MenuChestController::ResetSpeedUpCount() {
    _profileController->profileData->slotSpeedUpCount = 0;
    _clientRpcController->Send("profile", "resetSlotSpeedUpCount");
    ShowSpeedUps();
}

// The server has taken off what the advertisement saves.
void MenuChestController::UpdateChestSlot(Ref<UpdateChestSlotArgs> args) {
    auto& slot = *args->slot;
    Log::Debug("[UpdateChestSlot] chestType {0} timeToOpen {1} totalTime {2}",
               slot.chestType, slot.timeToOpen, slot.totalTime);
    _profileController->profileData->slots[slot.slotNumber] = args->slot;
    CancelNotificationSlot(slot.slotNumber);  // it may be open already
    AddChest(args->slot);
    ReportChest(slot.chestType, "open_on_ads");
}

void MenuChestController::OnSpeedUpAndGetChestLoot(Ref<GetChestLootArgs> args) {
    if (args->IsRefused()) return;
    _profile->OnGetChestLoot.Remove(this, &MenuChestController::OnSpeedUpAndGetChestLoot);
    ReportChest(args->chestType, "open_on_ads");
    ReportChest(args->chestType, "open_on_timer");
}

}
