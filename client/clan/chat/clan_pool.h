#pragma once
#include "common/base_behaviour.h"
#include "engine/scenes/object_pool.h"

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

    void CreatePool() {  // of lines that are to be there before anybody writes them
        for (auto& line : {selfMessage, anotherMessage, selfAchievementsMessage, anotherAchievementsMessage,
                           joinedMessage, leftMessage, removedMessage, cardRequestingMessage})
            ObjectPool::Make(line, 50);
    }
};

}
