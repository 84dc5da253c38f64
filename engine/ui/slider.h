#pragma once
#include "base/values/event.h"
#include "engine/input/pointer.h"
#include "engine/ui/control.h"

namespace Engine {

// A number that the finger chooses along the slider. Its fill and its handle follow the value.
class Slider : public Control, public IPointerDown, public IBeginDrag, public IDrag {
public:
    CLASS(Slider, Control)
    FIELDS(
        (float) low,
        (float, 1) high,
        (float) start,             // the first value
        (bool) isWhole,            // steps of 1
        (bool) isUpright,
        (Link<SceneObject>) fill,  // spans from the low end to the value
        (Link<SceneObject>) handle)

    Event<float> onChange;

    float Value() const { return value; }
    void SetValue(float value);                // kept within the limits
    void SetLimits(float low, float high);

    void OnWake() override;
    void OnPointerDown(PointerEvent* event) override { Follow(event); }
    void OnBeginDrag(PointerEvent*) override {}
    void OnDrag(PointerEvent* event) override { Follow(event); }

private:
    void Follow(PointerEvent* event);
    void Show();

    float value = 0;
};

}
