#pragma once
#include <functional>
#include "engine/objects/scene_object.h"
#include "framework/vantrel_behaviour.h"

namespace Engine { class Animator; }

namespace Kestrova::Client {

// Base of nearly every component of the game.
class BaseBehaviour : public VantrelBehaviour {
public:
    CLASS(BaseBehaviour, VantrelBehaviour)

    // Runs the action after so many seconds of game time; at once without any. Hiding the object before cancels it.
    RoutineHandle DoAfterDelay(float timeOut, std::function<void()> action);

    // Plays the state, if the animator can play now; else, if so wished, as soon as it can.
    void PlayAnimators(Animator* animator, String animationName, bool playWhenNotActive = false);

    // The component of this class on an object of this name, here or below; of several the last one.
    template <class T> T* GetComponentInChildren(std::string_view name, bool includeInactive = false) const {
        return GetComponentInChildren<T>(*object, name, includeInactive);
    }
    template <class T> static T* GetComponentInChildren(
        const SceneObject& from, std::string_view name, bool includeInactive = false) {
        T* found = nullptr;
        for (auto* one : from.GetAllBelow<T>(includeInactive))
            if (one->object->name.Text() == name) found = one;
        return found;
    }

private:
    Routine DoSomethingAfterDelay(float timeOut, std::function<void()> action);
    Routine PlayAnimatorsWait(Link<Animator> animator, String animationName);
};

}
