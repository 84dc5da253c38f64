#pragma once
#include "engine/ui/widget.h"

namespace Engine {

class OverlapZone;

// Components beside a zone that want to hear of others implement this.
struct IOverlap {
    virtual void OnOverlapBegin(SceneObject* other) = 0;
    virtual void OnOverlapEnd(SceneObject*) {}
};

// A rectangle that notices when it lies over another zone. Both sides are told; one that is hidden or destroyed
// drops out without a word.
class OverlapZone : public Widget {
public:
    CLASS(OverlapZone, Widget)

    void OnEnabled() override;
    void OnDisabled() override;

    static void RunAll();  // by the frame
};

}
