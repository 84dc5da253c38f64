#pragma once
#include <optional>
#include "base/values/event.h"
#include "common/base_behaviour.h"

namespace Kestrova::Client {

// Lets a swarm of icons fly from a reward to its counter in the top bar, which counts along.
class PointsFly : public BaseBehaviour {
public:
    CLASS(PointsFly, BaseBehaviour)

    Event<> OnCompletePointsFlight;  // of experience

    // From a place on showFlyPoint; the counts are those before and after the reward.
    void FlyToUpMenuExperience(Vector2, int64_t, int64_t) { OnCompletePointsFlight(); }
    void FlyToUpMenuAmmo(Vector2, int, int, int /*countPerOne*/) {}
    void FlyToUpMenuDogTag(Vector2, int, int, int /*countPerOne*/) {}
    void Fly(int, Vector2, Vector2, std::function<void()>, std::function<void()> funcEndAll,
             std::optional<float> = {}) {
        if (funcEndAll) funcEndAll();
    }

    Link<SceneObject> showFlyPoint;  // in which the icons fly
};

}
