#pragma once
#include "client/tutorial/tutorial_builder.h"
#include "common/base_behaviour.h"
#include "engine/ui/group_fader.h"
#include "engine/ui/image.h"

namespace Kestrova::Client {

// Darkens all but the spot that the player should look at.
class TutorialFlashlight : public BaseBehaviour {
public:
    CLASS(TutorialFlashlight, BaseBehaviour)
    FIELDS((Link<Image>) centerImage)
    using FlashLightType = TutorialBuilder::FlashLightType;

    void Show(const std::optional<TutorialBuilder::FlashLight>& light);
    // Lights a point of the screen with the picture of the object below that is called "FlashLight" and like the type.
    // So it stays for all later lights of the scene.
    void ChangeRect(Vector2 position, Vector2 size, float angle, FlashLightType type);

    Vector2 centerPosition, centerSize;  // as it was changed last
    FlashLightType type = FlashLightType::Default;
};

}
