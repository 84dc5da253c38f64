#include "client/tutorial/tutorial_flashlight.h"

namespace Kestrova::Client {

void TutorialFlashlight::Show(const std::optional<TutorialBuilder::FlashLight>& light) {
    object->SetActive(light.has_value());
    if (!light) return;
    object->SetLocalPosition({light->position.x, light->position.y});
    object->SetLocalScale({light->size.x, light->size.y, 1});
    Get<GroupFader>()->opacity = light->alpha;
}

}
