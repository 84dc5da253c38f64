#include "client/mainmenu/chest_slot_element.h"
#include "client/common/profile/profile_controller.h"
#include "client/common/profile/profile_data.h"
#include "client/mainmenu/menu_timers.h"
#include "client/rpc/profile/profile.h"
#include "common/content/references_containers.h"
#include "common/strings.h"
#include "engine/ui/image.h"
#include "engine/ui/text.h"
#include "framework/rpc/time.h"

namespace Kestrova::Client {

void ChestSlotElement::OnEnabled() {
    Hear(_profile->OnAddChest, &ChestSlotElement::Init);
    Hear(_profile->OnChargeChest, &ChestSlotElement::Init);
    Hear(_profile->OnGetChestLoot, &ChestSlotElement::Init);
    Hear(chestTimer->OnTimerEnd, &ChestSlotElement::Init);
    Init();
}

void ChestSlotElement::Init() {
    auto& player = _profileController->profileData;
    auto slot = player && slotNumber < player->slots.Count() ? player->slots[slotNumber] : nullptr;
    bool isTaken = slot && slot->chestType != ChestType::None;
    empty->SetActive(!isTaken);
    chest->object->SetActive(isTaken);
    chestTimer->object->SetActive(isTaken);
    if (!isTaken) return;

    chest->picture = _referencesContainers->iconResourcesCommon->GetChestSprite(NameOf(slot->chestType));
    auto left = DateTime::FromUnixMilliseconds(slot->timeToOpen) - _time->ServerNow();
    chestTimer->Stop();
    auto& label = chestTimer->Get<Text>()->text;
    if (slot->timeToOpen < 0) label = chestTimer->GetTimerString(TimeSpan::FromSeconds(slot->totalTime));
    else if (left > TimeSpan()) chestTimer->StartTimer(left, slot->timeToOpen);
    else label = Strings::Get("str_chest_ready");
}

}
