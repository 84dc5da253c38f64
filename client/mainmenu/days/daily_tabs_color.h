#pragma once
#include "engine/objects/scene_object.h"
#include "engine/ui/image.h"

namespace Kestrova::Client {

// A tab of the daily window: the chosen one is bright and lies over the window, the others are dim and lie behind it.
class DailyTabsColor : public Component {
public:
    CLASS(DailyTabsColor, Component)

    void SetButtonToActive(SceneObject* container) { Set({1, 1, 1, 1}, container); }
    void SetButtonToNotActive(SceneObject* container) { Set({188 / 255.f, 188 / 255.f, 188 / 255.f, 1}, container); }

private:
    void Set(Color color, SceneObject* container) {
        Get<Image>()->color = color;
        object->SetParent(container, true);
    }
};

}
