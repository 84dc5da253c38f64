#pragma once
#include "base/values/event.h"
#include "engine/objects/class_table.h"
#include "engine/time/routine.h"

namespace Engine {

class SceneObject;

// A part of a scene's object that does something. The engine calls the call-backs below; each comes once where
// "once" is said, and a failing one is logged and ends alone.
class Component : public Object, public Mortal {
public:
    using Self = Component;

    SceneObject* object = nullptr;  // that it belongs to
    const ClassTable* table = nullptr;

    bool IsEnabled() const { return isEnabled; }
    void SetEnabled(bool enabled);
    // Enabled, on an active object, and awake.
    bool IsOn() const { return isOn; }

    virtual void OnWake() {}       // once, when it is made or its object first becomes active
    virtual void OnEnabled() {}
    virtual void OnBegin() {}      // once, before its first step, when the whole scene is awake
    virtual void OnFixedStep() {}  // in equal steps of game time
    virtual void OnFrame() {}
    virtual void OnLateStep() {}   // after tweens and animators
    virtual void OnDisabled() {}
    virtual void OnDestroyed() {}  // once, at the end of the frame; only if it ever woke

    // The object became active or inactive, whether or not the component is enabled.
    virtual void OnShown() {}
    virtual void OnHidden() {}

    // Routines end when the object is deactivated or destroyed, not when only the component is disabled.
    RoutineHandle Start(Routine routine);
    void Stop(RoutineHandle routine);
    void StopAllRoutines();

    // Listens to the event until the component is switched off. So OnEnabled is the place for it:
    //     Hear(profile->OnSetRank, &RankPanel::ShowRank);
    template <class... Args, class Result, class Class, class... Taken>
    void Hear(Event<Args...>& event, Result (Class::*method)(Taken...)) {
        event.AddUntil(hearing.EndFlag(), static_cast<Class*>(this), method);
    }
    template <class... Args>
    void Hear(Event<Args...>& event, std::type_identity_t<std::function<void(Args...)>> call) {
        event.AddUntil(hearing.EndFlag(), std::move(call));
    }

    // Calls an operation listed under CALLS after some seconds of game time, also while the object is hidden.
    void CallAfter(std::string_view operation, float seconds);
    void CallRepeatedly(std::string_view operation, float first, float interval);
    void CancelCalls(std::string_view operation = {});  // all of them without a name

    template <class T> T* Get() const;  // on the same object
    template <class T> T* GetBelow(bool alsoInactive = false) const;

private:
    friend class Life;
    friend class SceneObject;

    bool isEnabled = true;
    bool isAwake = false, isOn = false, hasBegun = false;
    bool isListed[3] = {};  // among the components with fixed, frame and late steps
    bool hasRoutines = false, hasCalls = false;  // perhaps; most never have, and are soon done with

    struct Hearing {
        ~Hearing() { End(); }
        std::shared_ptr<const bool> EndFlag() {
            if (!hasEnded) hasEnded = std::make_shared<bool>(false);
            return hasEnded;
        }
        void End() {
            if (auto ended = std::exchange(hasEnded, nullptr)) *ended = true;
        }

    private:
        std::shared_ptr<bool> hasEnded;  // none while it hears nothing
    } hearing;
};

// The component as a T, by class, base class or interface; or none. Classes that say who they are need no slow cast.
template <class T> T* ComponentAs(Component* component) {
    if constexpr (std::is_same_v<T, Component>) return component;
    else if constexpr (requires { requires std::is_same_v<typename T::Self, T>; })
        return tableOf<T> && component->table->Is(*tableOf<T>) ? static_cast<T*>(component) : nullptr;
    else return dynamic_cast<T*>(component);
}

}
