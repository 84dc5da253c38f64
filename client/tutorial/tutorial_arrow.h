#pragma once
#include "client/tutorial/tutorial_builder.h"
#include "client/tutorial/tutorial_follower.h"
#include "engine/ui/text.h"

namespace Kestrova::Client {

// Points at something: the simple one moves and says why, the other one stands still.
class TutorialArrow : public TutorialFollower {
public:
    CLASS(TutorialArrow, TutorialFollower)
    FIELDS((Link<SceneObject>) simple, (Link<Text>) text, (Link<SceneObject>) arrow45)

    void Show(const TutorialBuilder::Arrow& arrow, const String& words);
};

}
