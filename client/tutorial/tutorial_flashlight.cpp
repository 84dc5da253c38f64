#include "client/tutorial/tutorial_flashlight.h"
#include "common/camera_utils.h"

namespace Kestrova::Client {

void TutorialFlashlight::Show(const std::optional<TutorialBuilder::FlashLight>& light) {
    object->SetActive(light.has_value());
    if (!light) return;
    object->SetLocalPosition({light->position.x, light->position.y});
    object->SetLocalScale({light->size.x, light->size.y, 1});
    Get<GroupFader>()->opacity = light->alpha;
}

void TutorialFlashlight::ChangeRect(Vector2 position, Vector2 size, float angle, FlashLightType newType) {
    centerPosition = position;
    centerSize = size;
    type = newType;
    auto& light = *centerImage->object;
    light.SetLocalAngles({0, 0, angle});
    centerImage->picture = GetComponentInChildren<Image>("FlashLight" + NameOf(type), true)->picture;
    light.rectangle->anchoredPosition = CameraUtils::GetCanvasPoint(light, position);
    light.rectangle->SetSize(size);
}

}
