#pragma once
#include "engine/objects/class_table.h"

namespace Kestrova::Client {

// Lets the device forget its player, and begins the game as after the installation.
class FreshStart : public Object {
public:
    CLASS(FreshStart, Object)
    NEEDS(
        (class GlobalController*) _globalController,
        (class ProfileController*) _profileController,
        (class TriggerSystem*) _triggerSystem)

    void Begin();
};

}
