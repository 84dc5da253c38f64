#include "client/tutorial/tutorial_object_container.h"
#include "base/log/log.h"

namespace Kestrova::Client {

void TutorialObjectContainer::RegisterObject(const String& key, SceneObject* named) {
    if (key.IsNullOrEmpty())
        Log::Error("Trying to register tutorial object <color=red>{0}</color> with key <color=red>{1}</color>",
                   named->name, key);
    registeredObjects.Set(key, named);
}

void TutorialObject::OnWake() {
    if (auto* container = object->GetAbove<TutorialObjectContainer>()) container->RegisterObject(name, object);
}

}
