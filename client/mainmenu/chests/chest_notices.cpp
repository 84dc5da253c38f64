// What the phone tells of chests while the game is closed.
#include "base/log/log.h"
#include "client/common/notifications/notification_controller.h"
#include "client/common/profile/profile_controller.h"
#include "client/common/profile/profile_data.h"
#include "client/mainmenu/chests/chest_slot_element.h"
#include "client/mainmenu/chests/daily_chest.h"
#include "client/mainmenu/chests/glory_chest.h"
#include "client/mainmenu/chests/menu_chest_controller.h"
#include "common/content/references_containers.h"
#include "common/strings.h"

namespace Kestrova::Client {

// In place of what was set before; -1 for nothing
void MenuChestController::SetNotice(const String& key, const String& message, int64_t seconds) {
    if (seconds == -1) _notificationController->Cancel(key);
    else _notificationController->Send(key, message, seconds);
}

static String SlotKey(int slotNum) { return Format("chest_slot_{0}", slotNum); }

void MenuChestController::CancelNotificationSlot(int slotNum) { _notificationController->Cancel(SlotKey(slotNum)); }

void MenuChestController::UpdateSlotNotification(int slotNum, ChestType type, int64_t seconds) {
    auto& slot = *slots[slotNum];
    if (slot.GetSlotState() != ChestSlotElement::SlotStates::Active) return;
    auto name = Strings::Get(_referencesContainers->iconResourcesCommon->GetChestNameId(NameOf(type)));
    if (seconds == -1) seconds = int64_t(slot.GetTimeLeft().TotalSeconds());
    SetNotice(SlotKey(slotNum), Strings::Get("str_local_notification_unlocked_bp", name), seconds);
}

// The player may have just allowed them, with chests on their way.
void MenuChestController::UpdateNotifications() {
    for (int i = 0; i < slots.Count(); ++i)
        if (auto& chest = slots[i]->chestSlot()) UpdateSlotNotification(i, chest->chestType);
    UpdateFreeChestNotification();
}

void MenuChestController::UpdateSlotNotificationCheater(int slotNum, int64_t periodInMinutes) {
    auto& slot = *slots[slotNum];
    if (slot.GetSlotState() != ChestSlotElement::SlotStates::Active) return;
    UpdateSlotNotification(slotNum, slot.chestSlot()->chestType,
                           int64_t(slot.GetTimeLeft().TotalSeconds()) - periodInMinutes * 60);
}

void MenuChestController::UpdateFreeChestNotificationCheater(int64_t periodInMinutes) {
    auto message = Strings::Get("str_local_notification_available_free_bp", _profileController->profileData->name);
    auto times = dailyChest->GetNotificationTimes(periodInMinutes);
    for (int i = 0; i < 2; ++i) SetNotice(Format("chest_daily_{0}", i), message, times[i]);
}

void MenuChestController::UpdateGloryChestNotificationCheater(int64_t periodInMinutes) {
    int64_t seconds = gloryChest->GetGloryNotifyTime() - periodInMinutes * 60;
    if (periodInMinutes) Log::Debug("periodInMinutes {0} secGlory {1}", periodInMinutes, seconds);
    SetNotice("chest_glory", Strings::Get("str_local_notification_available_glory_bp"), seconds);
}

}
