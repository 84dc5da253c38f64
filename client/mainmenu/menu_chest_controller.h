#pragma once
#include "common/base_behaviour.h"

namespace Kestrova::Client {

// The chests on the menu's battle screen.
class MenuChestController : public BaseBehaviour {
public:
    CLASS(MenuChestController, BaseBehaviour)
    FIELDS((Link<SceneObject>) gloryChestObj)

    virtual void TutorialAutoUnlockChest() {}
};

}
