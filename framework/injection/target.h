#pragma once
#include <functional>
#include "engine/scenes/scenes.h"

namespace Vantrel {

// What all References to one class share: how to get their object, and the object until a scene is left.
template <class T> class Target : public Mortal {
public:
    explicit Target(std::function<T*()> seek) : seek(std::move(seek)) {}

    T* Value() {
        if (!isSought) {
            isSought = true;
            Scenes::onUnloaded.Add(this, &Target::Forget);
            value = seek();
        }
        return value;
    }

private:
    void Forget() {
        Scenes::onUnloaded.Remove(this, &Target::Forget);
        isSought = false;
        value = nullptr;
    }

    std::function<T*()> seek;
    // A component may die before its scene does.
    std::conditional_t<std::is_base_of_v<Mortal, T>, Link<T>, T*> value = nullptr;
    bool isSought = false;
};

}
