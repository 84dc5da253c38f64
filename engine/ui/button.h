#pragma once
#include "engine/input/pointer.h"
#include "engine/ui/listed_call.h"
#include "engine/ui/widget.h"
#include "framework/values/event.h"

namespace Engine {

// Calls its listeners when it is clicked. One that is not interactable still covers what lies behind it.
class Button : public Widget, public IPointerDown, public IPointerUp, public IPointerClick {
public:
    CLASS(Button, Widget)
    FIELDS(
        (List<ListedCall>) clicks,  // listeners from data; they come first
        (bool) interactable,
        (bool) tints)               // looks darker while pressed, and grey when it can't be
    CALLS(Click)
    Button() { interactable = tints = true; }

    Event<> onClick;

    bool CanBePressed() const;  // also by what the groups above allow
    void Click() { OnPointerClick(nullptr); }

    void Surround(Surroundings& here) const override;
    void OnPointerDown(PointerEvent*) override { isPressed = true; }
    void OnPointerUp(PointerEvent*) override { isPressed = false; }
    void OnPointerClick(PointerEvent*) override;
    void OnDisabled() override { isPressed = false; }

private:
    bool isPressed = false;
};

}
