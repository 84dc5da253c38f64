#pragma once
#include "common/base_behaviour.h"

namespace Kestrova::Client {

// How the lines of the clan's chat look, by their kind
class ClanPool : public BaseBehaviour {
public:
    CLASS(ClanPool, BaseBehaviour)
    FIELDS(
        (Link<SceneObject>) selfMessage,  // written by the player
        (Link<SceneObject>) anotherMessage,
        (Link<SceneObject>) selfAchievementsMessage,
        (Link<SceneObject>) anotherAchievementsMessage,
        (Link<SceneObject>) joinedMessage,
        (Link<SceneObject>) leftMessage,
        (Link<SceneObject>) removedMessage,
        (Link<SceneObject>) cardRequestingMessage)
};

}
