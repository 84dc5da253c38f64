#pragma once
#include "engine/effects/material.h"
#include "engine/ui/widget.h"

namespace Engine {

class Painter;

// Something to see in its object's rectangle. Switched off it is neither drawn nor hit.
class Graphic : public Widget {
public:
    CLASS(Graphic, Widget)
    FIELDS(
        (Color) color,
        (Ref<Material>) material,  // none is the normal look
        (bool) catchesHits)

    Graphic* AsGraphic() override { return this; }

    // Draws it into its rectangle; the painter already stands at the object's place.
    virtual void Paint(Painter&) const {}
};

}
