#pragma once
#include "client/tutorial/tutorial_builder.h"
#include "client/tutorial/tutorial_follower.h"
#include "client/tutorial/tutorial_trail.h"
#include "engine/motion/tween.h"
#include "engine/ui/image.h"

namespace Kestrova::Client {

// The hand that shows what to tap, or where to drag it to. On its way it draws a trail.
class TutorialHand : public TutorialFollower {
public:
    CLASS(TutorialHand, TutorialFollower)
    FIELDS((Link<SceneObject>) pointer, (Link<Image>) picture, (Link<TutorialTrail>) trail)

    void Show(const TutorialBuilder::HandAnimation& animation);
    void Hide();

private:
    Ref<Tween> moving;
};

}
