#pragma once
#include "base/values/event.h"
#include "common/base_behaviour.h"

namespace Kestrova::Client {

// The events page of the battle screen.
class EventController : public BaseBehaviour {
public:
    CLASS(EventController, BaseBehaviour)

    Event<> OnUpdateSeeEvent;  // the player has looked at the current event
};

}
