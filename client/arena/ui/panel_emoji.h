#pragma once
#include "common/base_behaviour.h"

namespace Kestrova::Client {

// The emoji that the player can send.
class PanelEmoji : public BaseBehaviour {
public:
    CLASS(PanelEmoji, BaseBehaviour)

    Event<bool> OnChangeState;  // whether it is open now

    void SetSpectatorParameters() {}
};

}
