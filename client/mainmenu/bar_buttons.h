#pragma once
#include "engine/objects/scene_object.h"
#include "engine/ui/button.h"

namespace Kestrova::Client {

// While a friend is asked for a battle, the player can't go anywhere else.
inline void SetButtonsActive(const SceneObject& bar, bool isActive) {
    for (auto* button : bar.GetAllBelow<Button>(true)) button->interactable = isActive;
}

}
