#pragma once
#include <functional>
#include <memory>
#include "base/values/mortal.h"

namespace Vantrel {

// What all References to one thing share: how to find it, and what was found until a scene is left.
class Target : public Mortal {
public:
    struct Found {
        void* object = nullptr;            // as the type by which References know it
        std::shared_ptr<const bool> gone;  // a component may die before its scene does
    };
    template <class Known, class T> static Found As(T* object) {
        Found found{static_cast<Known*>(object)};
        if constexpr (std::is_base_of_v<Mortal, T>)
            if (object) found.gone = object->GoneFlag();
        return found;
    }

    explicit Target(std::function<Found()> seek) : seek(std::move(seek)) {}
    void* Value();

private:
    void Forget();

    std::function<Found()> seek;
    Found found;
    bool isSought = false;
};

}
