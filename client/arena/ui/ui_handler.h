#pragma once
#include "base/values/event.h"
#include "engine/objects/class_table.h"

namespace Kestrova::Client {

// A card shows or hides the places where it can be played by these; the hand's panel listens.
class UIHandler : public Object {
public:
    CLASS(UIHandler, Object)

    Event<bool> ShowLanes, ShowTargetDropZone, ShowArenaDropZone, ShowTargetDropBuildingZone;
};

}
