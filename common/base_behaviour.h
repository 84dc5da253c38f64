#pragma once
#include <functional>
#include "engine/objects/scene_object.h"
#include "framework/vantrel_behaviour.h"

namespace Engine { class Animator; }

namespace Kestrova::Client {

// co_await WaitForBoolValue([this] { return isOpen; }, false);
inline Wait WaitForBoolValue(std::function<bool()> getter, bool targetValue) {
    return Until([=] { return getter() == targetValue; });
}

// Base of nearly every component of the game.
class BaseBehaviour : public VantrelBehaviour {
public:
    CLASS(BaseBehaviour, VantrelBehaviour)

    // Runs the action after so many seconds of game time; at once without any. Hiding the object before cancels it.
    RoutineHandle DoAfterDelay(float timeOut, std::function<void()> action);

    // Plays the state, if the animator can play now; else, if so wished, as soon as it can.
    void PlayAnimators(Animator* animator, String animationName, bool playWhenNotActive = false);

    // The same for routines that wait for it.
    Routine DoSomethingAfterDelay(float timeOut, std::function<void()> action);
    Routine PlayAnimatorsWait(Link<Animator> animator, String animationName);

    // The component of this class on an object of this name, here or below; of several the last one. Without a name
    // the first of all.
    template <class T> T* GetComponentInChildren(const String& name = {}, bool includeInactive = false) const {
        return GetComponentInChildren<T>(*object, name, includeInactive);
    }
    Component* GetComponentInChildren(
        const ClassTable& type, const String& name = {}, bool includeInactive = false) const {
        return GetComponentInChildren(*object, type, name, includeInactive);
    }
    template <class T> static T* GetComponentInChildren(
        const SceneObject& from, const String& name = {}, bool includeInactive = false) {
        return Choose(from.GetAllBelow<T>(includeInactive), name);
    }
    static Component* GetComponentInChildren(
        const SceneObject& from, const ClassTable& type, const String& name = {}, bool includeInactive = false);

private:
    template <class T> static T* Choose(const std::vector<T*>& components, const String& name) {
        if (name.IsNull()) return components.empty() ? nullptr : components.front();
        T* found = nullptr;
        for (auto* one : components)
            if (one->object->name == name) found = one;
        return found;
    }
};

}
