#pragma once
#include "base/values/event.h"
#include "engine/input/pointer.h"
#include "engine/ui/control.h"
#include "engine/ui/listed_call.h"

namespace Engine {

// Calls its listeners when it is clicked. One that is not interactable still covers what lies behind it.
class Button : public Control, public IPointerDown, public IPointerUp, public IPointerClick, public IPointerEnter,
               public IPointerExit {
public:
    CLASS(Button, Control)
    FIELDS(
        (List<ListedCall>) clicks,  // listeners from data; they come first
        (bool, true) tints)         // looks darker while pressed, and grey when it can't be
    CALLS(Click)

    Event<> onClick;

    void Click() { OnPointerClick(nullptr); }

    void Surround(Surroundings& here) const override;
    void OnPointerDown(PointerEvent*) override { isPressed = true; }
    void OnPointerUp(PointerEvent*) override { isPressed = false; }
    void OnPointerEnter(PointerEvent* event) override { isPressed = event->pressed == object; }
    void OnPointerExit(PointerEvent*) override { isPressed = false; }
    void OnPointerClick(PointerEvent*) override;
    void OnDisabled() override { isPressed = false; }

private:
    bool isPressed = false;
};

}
