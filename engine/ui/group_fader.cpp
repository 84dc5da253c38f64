#include "engine/ui/group_fader.h"

namespace Engine {

bool GroupFader::Permit(const SceneObject* object) {
    for (; object; object = object->Parent())
        if (auto* group = object->Get<GroupFader>(); group && group->IsEnabled() && !group->isInteractable) return false;
    return true;
}

}
