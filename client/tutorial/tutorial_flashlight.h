#pragma once
#include "client/tutorial/tutorial_builder.h"
#include "common/base_behaviour.h"
#include "engine/ui/group_fader.h"

namespace Kestrova::Client {

// Darkens all but the spot that the player should look at.
class TutorialFlashlight : public BaseBehaviour {
public:
    CLASS(TutorialFlashlight, BaseBehaviour)
    void Show(const std::optional<TutorialBuilder::FlashLight>& light);
};

}
