#pragma once
#include "common/base_behaviour.h"

namespace Kestrova::Client {

class DependencyController;

// Shows a squad that is still to come, and goes with its object when that one comes or falls. It also goes with a
// snapshot: that one tells of all squads that there are.
class AwaitedSquad : public BaseBehaviour {
public:
    CLASS(AwaitedSquad, BaseBehaviour)

    void Init(const DependencyController& arena, int squadId, bool endsWhenItComes = true);  // else only when it falls
};

}
