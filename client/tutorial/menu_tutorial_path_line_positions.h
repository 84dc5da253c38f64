#pragma once
#include "client/tutorial/tutorial_trail.h"

namespace Kestrova::Client {

// A line that stays between two places of its parent.
class MenuTutorialPathLinePositions : public BaseBehaviour {
public:
    CLASS(MenuTutorialPathLinePositions, BaseBehaviour)
    FIELDS((Link<SceneObject>) line, (Vector3) posStart, (Vector3) posEnd)

    void OnFrame() override {
        if (line) TutorialTrail::Stretch(*line, posStart, posEnd);
    }
};

}
