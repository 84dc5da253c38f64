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

    void Surround(Surroundings& here) const override {
        here.tint.a *= opacity;
        here.catchesHits &= catchesHits;
    }
};

}
