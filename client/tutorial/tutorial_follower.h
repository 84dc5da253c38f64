#pragma once
#include "common/base_behaviour.h"

namespace Kestrova::Client {

// An element of the tutorial's overlay that points at something of the game, and goes along when that moves.
class TutorialFollower : public BaseBehaviour {
public:
    CLASS(TutorialFollower, BaseBehaviour)
    void Follow(SceneObject* target);  // from the middle of the overlay; none: it stays there
    void Detach() { followed = nullptr; }

    void OnLateStep() override;

private:
    Link<SceneObject> followed;
    Vector3 distance;
};

}
