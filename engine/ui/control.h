#pragma once
#include "engine/ui/widget.h"

namespace Engine {

// What the player can use: a button, a slider and the like.
class Control : public Widget {
public:
    CLASS(Control, Widget)
    FIELDS((bool, true) interactable)

    bool CanBeUsed() const;  // as far as all groups around it say, too
};

}
