#pragma once
#include "engine/ui/widget.h"

namespace Engine {

// Fades, freezes or opens to the finger everything from its object on down.
class GroupFader : public Widget {
public:
    CLASS(GroupFader, Widget)
    FIELDS(
        (float, 1) opacity,
        (bool, true) isInteractable,  // buttons and the like react
        (bool, true) catchesHits)     // else fingers reach what lies behind

    // Out of sight it is out of reach, too, but goes on living, which it wouldn't if it were switched off.
    void SetShown(bool isShown) {
        opacity = isShown;
        isInteractable = catchesHits = isShown;
    }

    void Surround(Surroundings& here) const override {
        here.tint.a *= opacity;
        here.catchesHits &= catchesHits;
    }
};

}
