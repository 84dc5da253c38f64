#pragma once
#include "common/base_behaviour.h"
#include "engine/input/pointer.h"

namespace Kestrova::Client {

// A mark that the player drags over the arena to choose a point.
class TargetView : public BaseBehaviour, public IBeginDrag, public IDrag, public IEndDrag {
public:
    CLASS(TargetView, BaseBehaviour)
    FIELDS((Vector3) offset)  // from the point under the finger

    Event<Vector3> OnTargetSelected;

    void OnBegin() override { object->SetLocalPosition(offset); }
    void OnBeginDrag(PointerEvent* event) override { OnDrag(event); }
    void OnDrag(PointerEvent* event) override {
        if (event->world) object->SetWorldPosition(*event->world + offset);
    }
    void OnEndDrag(PointerEvent*) override {
        OnTargetSelected(object->WorldPosition());
        object->SetActive(false);
    }
};

}
