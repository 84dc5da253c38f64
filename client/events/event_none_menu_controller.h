#pragma once
#include "base/values/date_time.h"
#include "common/base_behaviour.h"
#include "common/data/event.h"
#include "engine/ui/image.h"
#include "engine/ui/text.h"
#include "framework/injection/reference.h"

namespace Kestrova::Client {

class EventNextTimer;
class EventTimer;

// No event runs, or the player has done all there was to do: what comes next, and when.
class EventNoneMenuController : public BaseBehaviour {
public:
    CLASS(EventNoneMenuController, BaseBehaviour)
    NEEDS((Reference<class ReferencesContainers>) _referencesContainers)
    FIELDS(
        (Link<EventNextTimer>) eventTimer,
        (Link<Image>) picture,
        (Link<Text>) nextEvent,
        (Link<Text>) nextEventInfo,
        (Link<SceneObject>) pnlRewardInfo,  // when the chest of a league comes, in place of the description
        (Link<EventTimer>) rewardTimer)

    void Init(Ref<EventNextInfo> next);  // or none
    void ShowReward(TimeSpan timeForReward, int64_t eventEndTime);

private:
    void ShowRewardInfo(bool isShown);
};

}
