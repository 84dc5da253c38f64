#pragma once
#include "engine/input/pointer.h"
#include "engine/ui/scroll_view.h"

namespace Engine {

// Shows which part of a list can be seen, and moves it.
class ScrollBar : public Widget, public IPointerDown, public IBeginDrag, public IDrag {
public:
    CLASS(ScrollBar, Widget)
    FIELDS(
        (Link<ScrollView>) view,
        (Link<SceneObject>) handle,
        (bool) isFlat)  // for a list that scrolls sideways

    float Value() const;  // 0 is the lower or left end
    void SetValue(float value);

    void OnPointerDown(PointerEvent* event) override { OnDrag(event); }
    void OnBeginDrag(PointerEvent*) override {}
    void OnDrag(PointerEvent* event) override;
    void OnLateStep() override;
};

}
