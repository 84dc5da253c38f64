#pragma once
#include "common/base_behaviour.h"

namespace Kestrova::Client {

// Shows a squad's badge, range and orders. It stands on the squad's own object.
class SquadVisualizer : public BaseBehaviour {
public:
    CLASS(SquadVisualizer, BaseBehaviour)

    virtual void PointerUpHandler() {}    // ends a touch on the squad
    virtual void HideOrderIfTarget() {}   // ends the drag of an order for it
};

}
