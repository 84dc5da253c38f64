#pragma once
#include "common/base_behaviour.h"

namespace Kestrova::Client {

// The slot machine that plays for cards.
class CardSlotMachinePanel : public BaseBehaviour {
public:
    CLASS(CardSlotMachinePanel, BaseBehaviour)
};

}
