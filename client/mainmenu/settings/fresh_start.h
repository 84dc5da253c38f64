#pragma once
#include "engine/objects/class_table.h"

namespace Kestrova::Client {

class GlobalController;
class ProfileController;
class TriggerSystem;

// Lets the device forget its player, and begins the game as after the installation.
class FreshStart : public Object {
public:
    CLASS(FreshStart, Object)
    NEEDS(
        (GlobalController*) _globalController,
        (ProfileController*) _profileController,
        (TriggerSystem*) _triggerSystem)

    void Begin();
};

}
