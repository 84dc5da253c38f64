#pragma once
#include "common/base_behaviour.h"

namespace Kestrova::Client {

// The player's side of a battle.
class PlayerController : public BaseBehaviour {
public:
    CLASS(PlayerController, BaseBehaviour)
    CALLS(MoveToMenuScene)

    void MoveToMenuScene();
};

}
