#pragma once
#include "client/events/menu_event_reward_pnl.h"

namespace Kestrova::Client {

class EventTimer;

// "DeathTime": whoever holds out longer is rewarded at one mark of time after the other.
class EventDeathTimeController : public BaseBehaviour {
public:
    CLASS(EventDeathTimeController, BaseBehaviour)
    FIELDS((Link<Text>) nextRewardText, (Link<EventTimer>) eventTimer, (Link<MenuEventRewardPnl>) rewardPnl)

    void SetNextRewardInfoText(int bestTime);  // in seconds
};

}
