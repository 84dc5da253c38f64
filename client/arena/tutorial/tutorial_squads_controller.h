#pragma once
#include "common/base_behaviour.h"

namespace Kestrova::Client {

struct SquadEndDragArgs;

// The squads of the first battles, which run on the device.
class TutorialSquadsController : public BaseBehaviour {
public:
    CLASS(TutorialSquadsController, BaseBehaviour)

    bool isSquadControl = false;  // the player has a finger on one
    virtual void OnSquadEndDrag(Ref<SquadEndDragArgs>) {}
    virtual void SquadDoubleTouch(int /*squadId*/) {}
};

}
