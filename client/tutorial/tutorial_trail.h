#pragma once
#include "common/base_behaviour.h"

namespace Kestrova::Client {

// A line from where the tutorial's hand began to its fingertip.
class TutorialTrail : public BaseBehaviour {
public:
    CLASS(TutorialTrail, BaseBehaviour)
    FIELDS((Link<SceneObject>) parentObj)  // what it follows

    void Begin();
    void OnFrame() override;

    static void Stretch(SceneObject& line, Vector3 from, Vector3 to);  // places of its parent

private:
    Vector3 begin;
};

}
