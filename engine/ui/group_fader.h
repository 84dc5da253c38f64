#pragma once
#include "engine/ui/widget.h"

namespace Engine {

// Fades, freezes or opens to the finger everything from its object on down.
class GroupFader : public Widget {
public:
    CLASS(GroupFader, Widget)
    FIELDS(
        (float) opacity,
        (bool) isInteractable,  // buttons and the like react
        (bool) catchesHits)     // else fingers reach what lies behind
    GroupFader() {
        opacity = 1;
        isInteractable = catchesHits = true;
    }

    void Surround(Surroundings& here) const override {
        here.tint.a *= opacity;
        here.catchesHits &= catchesHits;
    }
};

}
