#pragma once
#include "common/base_behaviour.h"

namespace Kestrova::Client {

namespace Arena {

// A card in the player's hand. The menu's card views have a class of the same name.
class CardVisualizer : public BaseBehaviour {
public:
    CLASS(CardVisualizer, BaseBehaviour)

    virtual void EndDragHandlerForce() {}  // back into the hand, as if the finger had let go
};

}

}
