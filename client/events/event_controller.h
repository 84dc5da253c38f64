#pragma once
#include "common/base_behaviour.h"
#include "base/values/event.h"

namespace Kestrova::Client {

class ClientRpcController;
class ProfileController;

// The events page of the battle screen.
class EventController : public BaseBehaviour {
public:
    CLASS(EventController, BaseBehaviour)
    NEEDS((ClientRpcController*) _clientRpcController, (ProfileController*) _profileController)

    Event<> OnUpdateSeeEvent;  // the player has looked at the current event

    void UpdateEvent();  // asks for the next one

    void OnWake() override { BuildUp(); }
};

}
