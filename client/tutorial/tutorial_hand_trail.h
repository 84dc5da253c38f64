#pragma once
#include "engine/objects/scene_object.h"

namespace Kestrova::Client {

// Goes along with the tutorial's hand, a little beside it.
class TutorialHandTrail : public Component {
public:
    CLASS(TutorialHandTrail, Component)
    FIELDS((Link<SceneObject>) parentObj)  // what it follows

    void OnFrame() override { object->SetWorldPosition(parentObj->WorldPosition() + Vector3{-18, 5, 0}); }
};

}
