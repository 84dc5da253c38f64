#pragma once
#include "engine/objects/scene_object.h"
#include "engine/ui/graphic.h"

namespace Kestrova::Client {

// Takes the colour out of a button that can still be pressed, with all that lies on it, and gives it back.
class ButtonColor : public Component {
public:
    CLASS(ButtonColor, Component)
    CALLS(SetButtonIsColored)

    void SetButtonToGray() { SetButtonIsColored(false); }
    void SetButtonToColor() { SetButtonIsColored(true); }
    void SetButtonIsColored(bool isColored) {
        for (auto* graphic : object->GetAllBelow<Graphic>(true))
            graphic->material = isColored ? nullptr : FindMaterial("grey");
    }
};

}
