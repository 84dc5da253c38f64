#include "engine/ui/control.h"
#include "engine/ui/group_fader.h"

namespace Engine {

bool Control::CanBeUsed() const {
    if (!interactable || !IsOn()) return false;
    for (auto* above = object; above; above = above->Parent())
        if (auto* group = above->Get<GroupFader>(); group && group->IsEnabled() && !group->isInteractable) return false;
    return true;
}

}
