#include "client/events/event_info_and_click.h"
#include "client/events/event_controller.h"
#include "common/content/references_containers.h"
#include "common/data/event_records.h"
#include "common/strings.h"

namespace Kestrova::Client {

// Nothing is said about what there is none of.
static void ShowCount(Text& label, int count) {
    label.object->SetActive(count != 0);
    label.text = std::to_string(count);
}

void EventInfoAndClickCommon::SetData(Ref<EventArenaData> data, bool isWin) {
    if (nameEvent) nameEvent->text = Strings::Get("str_event_name_" + data->eventName);
    auto& entry = *data->eventEntryCondition;
    bool areCosts = conditionEntry.Count() > 1;
    if (areCosts) {
        ShowCount(*conditionEntry[0], entry.countAmmoToStartEvent);
        ShowCount(*conditionEntry[1], entry.countDogTagsToStartEvent);
    }
    if (freeEntry)
        freeEntry->object->SetActive(areCosts && !entry.countAmmoToStartEvent && !entry.countDogTagsToStartEvent);

    auto& chest = *data->rewardForWinEvent->chestData;
    auto dogTags = chest.dogTagsData ? chest.dogTagsData->limitsMinMax : nullptr;
    noReward->object->SetActive(isWin);
    ShowCount(*rewards[0], isWin ? 0 : chest.ammo);
    ShowCount(*rewards[1], isWin || !dogTags ? 0 : dogTags->min);
    ShowCount(*rewards[2], isWin ? 0 : chest.totalCards);
}

void EventInfoAndClick::SetData(Ref<EventArenaData> data, bool isWin) {
    _eventArenaData = data;
    int level = data->conditionReceiveEvent->reachLevel;
    if (level != 0) conditionReceiveEvent->text = std::to_string(level);
    eventInfoAndClickCommon->SetData(data, isWin);
}

void PlayEvent::Show(Ref<EventArenaData> data, const GameEventProfile& profile) {
    BuildUp();
    _eventArenaData = data;
    winCount->text = std::to_string(profile.countWin);
    eventInfoAndClickCommon->SetData(data, profile.isWinEvent && !profile.isReward);
    buttonInfoWinEvent->SetActive(data->rewardForWinEvent->chestData->totalCards != 0 && !profile.isWinEvent);
    SetGetRewardState(profile.isReward);
    object->SetActive(true);
}

void PlayEvent::SetGetRewardState(bool isReward) {
    buttonAttack->SetActive(!isReward);
    buttonEventBP->object->SetActive(isReward);
    if (!isReward) return;
    buttonEventBP->picture = _referencesContainers->iconResourcesCommon->GetChestSprite("EventBP");
    buttonEventBP->SetNativeSize();
}

void PlayEvent::ShowGameEventWinReword() { _eventController->ShowGameEventWinReword(_eventArenaData->eventName); }

}
