#pragma once
#include "common/base_behaviour.h"

namespace Kestrova::Client {

// On a bullet whose trail comes from one of its parts.
class BullitView : public BaseBehaviour {
public:
    CLASS(BullitView, BaseBehaviour)
    FIELDS((Link<SceneObject>) trailParent)
};

}
