#include "client/mainmenu/chests/daily_chest.h"
#include "base/log/log.h"
#include "client/rpc/profile/chests.h"
#include "client/rpc/profile/profile.h"
#include "client/rpc/server_requests.h"
#include "client/shop/shop_controller.h"
#include "client/ui/menu_timers.h"
#include "common/content/references_containers.h"
#include "engine/ui/button.h"
#include "engine/ui/image.h"
#include "framework/rpc/empty_args.h"
#include "framework/rpc/time.h"

namespace Kestrova::Client {

void DailyChest::OnWake() {
    BuildUp();
    chestTimer->OnTimerEnd.Add(this, &DailyChest::Init);
}

void DailyChest::SetChestState(Ref<ChestSlot> chestInfo) {
    _chestSlot = chestInfo;
    Init();
}

TimeSpan DailyChest::GetTimeLeft() const {
    return _time->Until(_chestSlot->timeToOpen);
}

int DailyChest::GetCountChests(TimeSpan left) const {
    if (left < TimeSpan()) return 2;
    return int64_t(left.TotalSeconds()) <= _chestSlot->totalTime / 2 + 1;
}

void DailyChest::Init() {
    if (!_chestSlot) return;
    auto left = GetTimeLeft();
    int ready = GetCountChests(left);
    activeGroup->SetActive(ready == 0);
    openGroup->SetActive(ready > 0);
    dailyChestObj->interactable = ready > 0;
    SetReady(*dailyChestObj, ready > 0);
    SetChestToOpen(ready);

    next->SetActive(ready < 2);
    int untilSecond = ready ? 0 : _chestSlot->totalTime / 2;
    if (ready < 2) chestTimer->StartTimer(_chestSlot->timeToOpen - untilSecond * 1000LL);
    else chestTimer->Stop();
}

void DailyChest::SetChestToOpen(int ready) {
    auto* look = _referencesContainers->iconResourcesCommon->GetChestSprite(NameOf(_chestSlot->chestType));
    for (int i = 0; i < chestsImage.Count(); ++i) {
        bool isReady = chestsImage.Count() - 1 - i < ready;
        auto& chest = *chestsImage[i];
        chest.picture = look;
        chest.Get<Button>()->interactable = isReady;  // else it is grey, too
        SetReady(chest, isReady);
    }
}

// It leaps, or stands straight, however it was when its time ended.
void DailyChest::SetReady(Component& item, bool isReady) {
    auto* animator = item.Get<Animator>();
    isReady ? animator->Play("") : animator->Sample(animator->StateName(), 0);
    _shopController->SetAnimatorState(animator, isReady);
}

void DailyChest::OpenChestRequest() {
    Log::Debug("OpenFreeChest");
    _server->Ask("profile", "openFreeChest", New<EmptyArgs>(), {Answer(_profile->OnGetChestLoot)});
}

bool DailyChest::TryOpenSecondChest() {
    bool isReady = _chestSlot && GetCountChests(GetTimeLeft()) == 1;
    if (isReady) OpenChestRequest();
    return isReady;
}

std::array<int64_t, 2> DailyChest::GetNotificationTimes(int64_t periodInMinutes) const {
    auto left = GetTimeLeft() - TimeSpan::FromSeconds(periodInMinutes * 60);
    int64_t second = int64_t(left.TotalSeconds());
    switch (GetCountChests(left)) {
        case 2: return {-1, -1};
        case 1: return {-1, second};
        default: return {second - _chestSlot->totalTime / 2, second};
    }
}

}
