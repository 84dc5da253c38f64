#include "engine/ui/button.h"
#include "engine/ui/group_fader.h"

namespace Engine {

bool Button::CanBePressed() const {
    if (!interactable || !IsOn()) return false;
    for (auto* above = object; above; above = above->Parent())
        if (auto* fader = above->Get<GroupFader>(); fader && fader->IsEnabled() && !fader->isInteractable) return false;
    return true;
}

void Button::Surround(Surroundings& here) const {
    if (!tints) return;
    if (!interactable || !here.isInteractable) here.grey = 1;
    else if (isPressed) here.tint = here.tint * Color{0.78f, 0.78f, 0.78f, 1};
}

// The lists are taken as they stand: a listener may change them, or end the button.
void Button::OnPointerClick(PointerEvent*) {
    if (!CanBePressed()) return;
    auto listed = clicks.Items();
    auto added = onClick;
    for (auto& call : listed) call();
    added();
}

}
