#pragma once
#include "common/base_behaviour.h"

namespace Kestrova::Client {

// Brings the game from the start of "init" to its first real scene.
class InitSceneController : public BaseBehaviour {
public:
    CLASS(InitSceneController, BaseBehaviour)

    void StartConnectToServer() {}  // the player has agreed to the privacy policy
};

}
