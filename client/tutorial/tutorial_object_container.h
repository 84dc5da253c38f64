#pragma once
#include "base/values/map.h"
#include "common/base_behaviour.h"

namespace Kestrova::Client {

// Objects that a tutorial can ask for by a name of its own:
//
//     Deck: TutorialObjectContainer
//         Card: TutorialObject name=first_card
class TutorialObjectContainer : public BaseBehaviour {
public:
    CLASS(TutorialObjectContainer, BaseBehaviour)

    Map<String, Link<SceneObject>> registeredObjects;

    void RegisterObject(const String& key, SceneObject* named);  // in place of an earlier one
    SceneObject* GetObject(const String& key) const { return registeredObjects.Get(key); }  // or none
    template <class T> T* GetObject(const String& key) const {
        auto* named = GetObject(key);
        return named ? named->Get<T>() : nullptr;
    }
};

class TutorialObject : public BaseBehaviour {
public:
    CLASS(TutorialObject, BaseBehaviour)
    FIELDS((String, "") name)
    void OnWake() override;
};

}
