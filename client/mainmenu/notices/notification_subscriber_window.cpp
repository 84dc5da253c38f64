#include "client/mainmenu/notices/notification_subscriber_window.h"
#include "base/values/calendar.h"
#include "client/common/notifications/notification_controller.h"
#include "client/common/profile/profile_controller.h"
#include "client/rpc/profile/profile.h"
#include "common/data/chest.h"
#include "common/strings.h"
#include "engine/frame/frame.h"
#include "engine/ui/text.h"
#include "framework/rpc/time.h"

namespace Kestrova::Client {

constexpr int DaysOfAsking = 4;
constexpr int BattlesBeforeAsking = 4;

NotificationSubscriberData& NotificationSubscriberWindow::Asked() const {
    return *_profileController->playerData->notificationSubscriberData;
}

void NotificationSubscriberWindow::OnWake() {
    WindowBehaviour::OnWake();
    if (Asked().data.IsEmpty())
        for (auto& source : Members<SourceType>()) Asked().data.Add(SourceType(source.value), false);
    CheckAndResetState();
    Frame::onPause.Add(this, &NotificationSubscriberWindow::OnPause);
}

void NotificationSubscriberWindow::OnEnabled() {
    if (Asked().shouldAsk) Hear(_profile->OnChargeChest, &NotificationSubscriberWindow::ChestCharge);
}

void NotificationSubscriberWindow::OnPause(bool isPause) {
    if (!isPause) CheckAndResetState();
}

void NotificationSubscriberWindow::CheckAndResetState() {
    auto& asked = Asked();
    auto now = _time->ServerNow();
    if (!asked.shouldAsk || Calendar::DayOfMonth(now) == Calendar::DayOfMonth({asked.lastResetDate})) return;
    if (asked.resetCount >= DaysOfAsking) return void(asked.shouldAsk = false);
    for (auto& [source, wasAsked] : asked.data) wasAsked = false;
    asked.lastResetDate = now.ticks;
    ++asked.resetCount;
}

void NotificationSubscriberWindow::ChestCharge(Ref<ChestSlot> slot) {
    using enum ChestType;
    if (slot->chestType == Veteran || slot->chestType == Arsenal || slot->chestType == Superior)
        Show(SourceType::ChestSuper);
}

void NotificationSubscriberWindow::OnFreeChestsOpened() {
    if (_profileController->playerData->battleNumber > BattlesBeforeAsking) Show(SourceType::ChestFree);
}

void NotificationSubscriberWindow::Show(SourceType type) {
    auto& asked = Asked();
    if (!asked.shouldAsk || int(type) >= notificationStringIds.Count() || asked.data.Get(type, false)) return;
    questionTxt->text = Strings::Get(notificationStringIds[int(type)]);
    asked.data.Set(type, true);
    ShowLine();
}

void NotificationSubscriberWindow::OnAcceptBtnClick() {
    Asked().shouldAsk = false;
    _notificationController->RegisterNotifications();
    Hide();  // whoever has something to tell sets it now
}

}
