#pragma once
#include "base/values/event.h"
#include "engine/input/pointer.h"
#include "engine/ui/control.h"

namespace Engine {

// Of the toggles that name it, one is on.
class ToggleGroup : public Widget {
public:
    CLASS(ToggleGroup, Widget)
    FIELDS((bool) allowsNone)
};

// On or off, by a tap.
class Toggle : public Control, public IPointerClick {
public:
    CLASS(Toggle, Control)
    FIELDS(
        (bool) isOn,                // to change it while running, call Set
        (Link<SceneObject>) mark,   // shown while it is on
        (Link<ToggleGroup>) group)

    Event<bool> onChange;

    void Set(bool on);

    void OnWake() override;
    void OnPointerClick(PointerEvent*) override;

private:
    bool IsOnlyOneOn() const;
};

}
