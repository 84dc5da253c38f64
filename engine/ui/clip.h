#pragma once
#include "engine/ui/widget.h"

namespace Engine {

// Cuts off what sticks out of its object's rectangle, for the eye and for the finger.
class Clip : public Widget {
public:
    CLASS(Clip, Widget)
    bool Clips() const override { return true; }
};

}
