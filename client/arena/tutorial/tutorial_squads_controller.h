#pragma once
#include "common/base_behaviour.h"
#include "framework/injection/reference.h"

namespace Kestrova::Client {

struct SquadEndDragArgs;

// Brings the player's orders to the squads of the first battles, which run on the device.
class TutorialSquadsController : public BaseBehaviour {
public:
    CLASS(TutorialSquadsController, BaseBehaviour)
    NEEDS((Reference<class TutorialArenaLoader>) _tutorialArenaLoader)

    bool isSquadControl = false;  // the player has a finger on one
    void OnSquadEndDrag(Ref<SquadEndDragArgs> order);
    void SquadDoubleTouch(int squadId);

    void OnWake() override { BuildUp(); }
};

}
