#include "client/events/event_none_menu_controller.h"
#include "base/text/lower_case.h"
#include "client/ui/menu_timers.h"
#include "common/content/references_containers.h"
#include "common/strings.h"

namespace Kestrova::Client {

void EventNoneMenuController::Init(Ref<EventNextInfo> next) {
    BuildUp();
    String id = next ? next->eventId : "None";
    auto text = [&](const char* part) { return Strings::Get(Format("str_event_{0}_{1}", LowerCase(id), part)); };
    nextEvent->text = Format("{0} {1}", Strings::Get("str_event_next"), text("title"));
    nextEvent->object->SetActive(bool(next));
    eventTimer->object->SetActive(bool(next));
    nextEventInfo->text = text("info");
    if (auto look = _referencesContainers->eventInfoContainer->Item(id)) picture->picture = look->eventIco;
    ShowRewardInfo(false);
}

void EventNoneMenuController::ShowReward(TimeSpan timeForReward, int64_t eventEndTime) {
    ShowRewardInfo(true);
    rewardTimer->StartTimer(timeForReward, eventEndTime);
}

void EventNoneMenuController::ShowRewardInfo(bool isShown) {
    pnlRewardInfo->SetActive(isShown);
    nextEventInfo->object->SetActive(!isShown);
}

}
