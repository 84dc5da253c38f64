#pragma once
#include "base/values/list.h"
#include "engine/objects/scene_object.h"
#include "framework/vantrel_behaviour.h"

namespace Vantrel {

class IAnimEventCatcher {
public:
    virtual ~IAnimEventCatcher() = default;
    virtual void CatchEvent(String eventName) = 0;
};

// Hands the events of its object's animation to the nearest object above that catches them.
class AnimEventHelper : public VantrelBehaviour {
public:
    CLASS(AnimEventHelper, VantrelBehaviour)
    CALLS(RaiseEvent)
    void RaiseEvent(String eventName);
};

// Moves objects under others when it begins, each to the target at the same place of the lists. They keep their
// placement relative to the new parent.
class AnimEmbedObjectsHelper : public VantrelBehaviour {
public:
    CLASS(AnimEmbedObjectsHelper, VantrelBehaviour)
    FIELDS((List<Link<SceneObject>>) objects, (List<Link<SceneObject>>) targets)
    void OnBegin() override;
};

}
