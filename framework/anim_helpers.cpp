#include "framework/anim_helpers.h"

namespace Vantrel {

void AnimEventHelper::RaiseEvent(String eventName) {
    auto* parent = object->Parent();
    if (auto* catcher = parent ? parent->GetAbove<IAnimEventCatcher>() : nullptr) catcher->CatchEvent(eventName);
}

void AnimEmbedObjectsHelper::OnBegin() {
    for (int i = 0; i < objects.Count() && i < targets.Count(); ++i) {
        if (!objects[i] || !targets[i]) return;
        objects[i]->SetParent(targets[i]);
    }
}

}
