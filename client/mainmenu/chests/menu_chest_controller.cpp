#include "client/mainmenu/chests/menu_chest_controller.h"
#include "base/log/log.h"
#include "client/common/analytics/analytics_controller.h"
#include "client/common/global_controller.h"
#include "client/common/profile/profile_controller.h"
#include "client/common/profile/profile_data.h"
#include "client/mainmenu/chests/chest_slot_element.h"
#include "client/mainmenu/chests/daily_chest.h"
#include "client/mainmenu/chests/fly_chest.h"
#include "client/mainmenu/chests/glory_chest.h"
#include "client/mainmenu/chests/tutorial_chest_logic.h"
#include "client/mainmenu/chests/unlock_crate_window.h"
#include "client/mainmenu/crates/open_crate_window.h"
#include "client/mainmenu/notices/notification_subscriber_window.h"
#include "client/mainmenu/slotmachine/card_slot_machine_panel.h"
#include "client/rpc/profile/account.h"
#include "client/rpc/profile/battle_result.h"
#include "client/rpc/profile/chests.h"
#include "client/rpc/profile/profile.h"
#include "client/rpc/server_requests.h"
#include "client/ui/menu_timers.h"
#include "client/ui/popups/line_text_info_stack.h"
#include "common/clamped.h"
#include "common/content/references_containers.h"
#include "common/strings.h"
#include "common/triggers/trigger_system.h"
#include "engine/ui/button.h"
#include "engine/ui/image.h"

namespace Kestrova::Client {

using SlotStates = ChestSlotElement::SlotStates;

constexpr int FreeSlot = 4, GlorySlot = 5;

SceneObject* MenuChestController::dailyChestObj() const { return dailyChest->chestsImage.Last()->object; }
SceneObject* MenuChestController::gloryChestObj() const { return gloryChest->dailyChestObj; }

void MenuChestController::OnWake() {
    BuildUp();
    chestSpeedUpTimer->OnTimerEnd.Add(this, &MenuChestController::ResetSpeedUpCount);
}

void MenuChestController::OnEnabled() {
    Hear(_profileController->OnAddDogTags, &MenuChestController::DogTagCountChanged);
    Hear(_profile->OnChargeChest, &MenuChestController::AddChest);
    Hear(_profile->OnShowSlotNecessaryDrop, &MenuChestController::OnShowSlotNecessaryDrop);
    Hear(_profile->OnGetChestLoot, &MenuChestController::OnGetChestLoot);
    Hear(_profile->OnUpdateChestSlot, &MenuChestController::UpdateChestSlot);
    // Of a battle that he has left for the menu
    Hear(_profile->OnAddChest, [this](Ref<ChestSlot> slot) {
        AddChest(slot);
        CheckFlyChest();
    });
    Hear(_profile->OnGameResult, [this](auto) { AddChest(_profileController->profileData->slots[GlorySlot]); });
    Hear(_profile->OnSetRestoreMainMenuData, [this](auto) {
        if (_globalController->isMainTutorialActive) return;  // the guide has chests of its own
        bool isAsked = _unlockCrateWindow->isShowing;  // any chest that is ready closes it
        ShowChests();
        if (isAsked && slots[_askedSlot]->GetSlotState() != SlotStates::Open)
            slots[_askedSlot]->OpenForce();  // its price has fallen while he was away
    });
    if (_notificationSubscriberWindow)
        Hear(_notificationSubscriberWindow->OnHideWindow, &MenuChestController::UpdateNotifications);
    for (auto& slot : slots) Hear(slot->OnSetOpenState, &MenuChestController::UpdateChestSlots);
}

void MenuChestController::OnBegin() {
    if (!_profileController->profileData) return;
    ShowChests();
    if (auto isNamed = _triggerSystem->GetBoolValue(TriggerBoolParameters::is_name_player_end)) {
        _cardSlotMachinePanel->object->SetActive(*isNamed);
        gloryChestObj()->SetActive(*isNamed);
        if (*isNamed) TutorialAutoUnlockChest();
    }
    CheckFlyChest();
    CheckFlyChestChargeTime();
    CheckNeedAnalitycs();
}

void MenuChestController::ShowChests() {
    for (auto& slot : _profileController->profileData->slots) AddChest(slot);
}

// The server answers with the slot -1 when it refuses.
void MenuChestController::AddChest(Ref<ChestSlot> chestSlot) {
    int number = chestSlot->slotNumber;
    if (number < 0) return;
    if (number == GlorySlot) gloryChest->SetChestState(chestSlot);
    else if (number == FreeSlot) dailyChest->SetChestState(chestSlot);
    else {
        slots[number]->SetChestState(chestSlot);
        UpdateSlotNotification(number, chestSlot->chestType);
        UpdateChestSlots();
    }
}

void MenuChestController::UpdateChestSlots() {
    for (auto& slot : slots) slot->SetTapToOpen();
    CheckNoSingleActiveChest();
}

bool MenuChestController::IsAnyActive() const {
    return slots.FindIndex([](auto& slot) { return slot->GetSlotState() == SlotStates::Active; }) >= 0;
}

// A chest waits, and none counts down.
void MenuChestController::CheckNoSingleActiveChest() {
    auto isTaken = [](auto& slot) { return slot->GetSlotState() != SlotStates::Empty; };
    _globalController->isNotSingleActiveChest = slots.FindIndex(isTaken) >= 0 && !IsAnyActive();
}

void MenuChestController::TutorialAutoUnlockChest() {
    for (auto& slot : slots)
        if (slot->GetSlotState() == SlotStates::Locked && slot->chestSlot()->chestType == ChestType::Tutorial)
            return _tutorialChestLogic->ChargeLastChest();
}

void MenuChestController::DogTagCountChanged() {
    for (auto& slot : slots)
        if (slot->GetSlotState() == SlotStates::Active) slot->UpdateOpenCostTextColor();
}

void MenuChestController::OnShowSlotNecessaryDrop(Ref<ShowSlotNecessaryDropClientArgs> args) {
    int number = _askedSlot = args->slotNum;
    auto& view = *slots[number];
    auto& player = *_profileController->profileData;
    auto& slot = *player.slots[number];
    if (!_referencesContainers->iconResourcesCommon->GetChestSprite(NameOf(slot.chestType)))
        Log::Error(Format("Not Found Sprite in IconResource chestType = {0}", slot.chestType));
    UnlockCrateWindow::Contents contents{slot.chestType, args->commonChestInfo, view.GetRange()};
    auto open = [=, this] { OpenForceClick(number, slots[number]->GetCurrentCost()); };

    if (view.GetSlotState() == SlotStates::Active) {
        _unlockCrateWindow->ShowActive(contents, view.GetTimeLeft(), slot.timeToOpen, view.GetCurrentCost(), open,
                                       player.slotSpeedUpCount >= SpeedUpAllowance(), slot.timeSpeedUp,
                                       [=, this] { SpeedUpClick(number); });
    } else if (view.GetSlotState() == SlotStates::Locked) {
        bool isGuides = _globalController->isMainTutorialActive;  // which waits for no other
        if (IsAnyActive() && !isGuides) _unlockCrateWindow->ShowOtherActive(contents, view.GetCurrentCost(), open);
        else _unlockCrateWindow->ShowUnlock(contents, slot.totalTime, [=, this] { Unlock(number); });
    }
}

void MenuChestController::ShowCost(const ChestSlotElement& slot) {
    bool isAsked = _unlockCrateWindow && _unlockCrateWindow->isShowing && &slot == slots[_askedSlot].Get();
    if (isAsked) _unlockCrateWindow->ShowPriceOpenForce(slot.GetCurrentCost());
}

void MenuChestController::Unlock(int slotNum) {
    if (_globalController->isMainTutorialActive) _tutorialChestLogic->ChargeChest();
    else _server->Ask("profile", "chargeChest", New<ChargeChestArgs>(slotNum), {Answer(_profile->OnChargeChest)});
}

void MenuChestController::OnGetChestLoot(Ref<GetChestLootArgs> args) {
    if (args->IsRefused()) return Log::Warning("Warning! using cheater or error");
    _openCrateWindow->Show(args->chestType, args->lootFromChest);
    if (args->slot) AddChest(args->slot);
    if (args->chestType == ChestType::Glory) UpdateGloryChestNotification();
    if (args->chestType != ChestType::Free) return;
    _openCrateWindow->HideOpenCrateWindow.AddIfMissed(this, &MenuChestController::CheckSecondFreeChest);
    UpdateFreeChestNotification();
}

void MenuChestController::CheckSecondFreeChest() {
    _openCrateWindow->HideOpenCrateWindow.Remove(this, &MenuChestController::CheckSecondFreeChest);
    if (!dailyChest->TryOpenSecondChest()) _notificationSubscriberWindow->OnFreeChestsOpened();
}

// A chest that was just won isn't in its slot before it has landed there.
void MenuChestController::CheckFlyChest() {
    int number = std::exchange(_globalController->newChestSlotNumber, -1);
    if (number < 0 || number >= slots.Count()) return;  // the free and the glory chest are there at once
    auto* view = slots[number].Get();
    auto& slot = view->chestSlot();
    if (!slot) return;  // the login knows nothing of it
    _flyChest->StartFly(slot->chestType, view->GetNotActiveIconObj(), [=, this] {
        view->UpdateData();
        UpdateChestSlots();
    });
}

void MenuChestController::CheckFlyChestChargeTime() {
    auto cut = _globalController->GetChestChargeTime();
    if (cut.slot < 0) return;
    _globalController->ResetChestChargeTime();
    int64_t minutes = cut.addTime / 60000;
    String message = Format("-{0}{1}{2}{3}", minutes / 60 % 24, Strings::Get("str_buy_loot_time_total_format"),
                            minutes % 60, Strings::Get("str_buy_loot_time_min_format"));
    auto* view = slots[cut.slot].Get();
    auto* place = view->GetNotActiveIconObj();
    _flyChest->StartTimeFly(view->chestSlot()->chestType, place, [=, this] {
        view->UpdateData();
        _lineTextInfoStack->ShowTextInfo(message, {1, 1, 1, 1}, place);
    });
}

// All slots are taken, and the player can't pay to free one.
void MenuChestController::CheckNeedAnalitycs() {
    if (_profileController->IsExistFreeSlot()) return;
    int cheapest = slots.First()->chestSlot()->openCost;
    for (auto& slot : slots) cheapest = std::min(cheapest, slot->chestSlot()->openCost);
    int lacking = Clamped(int64_t(cheapest) - _profileController->profileData->dogTags);
    if (lacking > 0) _analyticsController->SendNeed("currency", "hard", "open_chest", lacking, 0, false, "");
}

}
