#pragma once
#include "engine/objects/scene_object.h"
#include "engine/ui/text.h"

namespace Engine {

// An advertisement over the game. RewardedAds::Show brings it.
class AdScreen : public Component {
public:
    CLASS(AdScreen, Component)
    FIELDS(
        (float, 5) seconds,  // until the reward
        (Link<Text>) countdown,
        (Link<SceneObject>) waiting,
        (Link<SceneObject>) rewarded)
    CALLS(Close)

    void Close() { Destroy(object); }

    void OnFrame() override;
    void OnDestroyed() override;

    String unit = "";
};

}
