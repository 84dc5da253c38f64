#include "client/tutorial/tutorial_follower.h"

namespace Kestrova::Client {

void TutorialFollower::Follow(SceneObject* target) {
    object->SetLocalPosition({});
    followed = target;
    if (target) distance = object->WorldPosition() - target->WorldPosition();
}

void TutorialFollower::OnLateStep() {
    if (followed) object->SetWorldPosition(followed->WorldPosition() + distance);
}

}
