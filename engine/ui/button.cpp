#include "engine/ui/button.h"

namespace Engine {

void Button::Surround(Surroundings& here) const {
    if (!tints) return;
    if (!interactable) here.grey = 1;  // one whose window fades out keeps its colour
    else if (isPressed) here.tint = here.tint * Color{0.78f, 0.78f, 0.78f, 1};
}

// The lists are taken as they stand: a listener may change them, or end the button.
void Button::OnPointerClick(PointerEvent*) {
    if (!CanBeUsed()) return;
    auto listed = clicks.Items();
    auto added = onClick;
    for (auto& call : listed) call();
    added();
}

}
