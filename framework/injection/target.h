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

    // One that isn't kept is sought each time.
    explicit Target(std::function<Found()> seek, bool isKept = true) : seek(std::move(seek)), isKept(isKept) {}
    void* Value();
    void CreateValue();
    void ResetValue();

private:
    std::function<Found()> seek;
    Found found;
    const bool isKept;
    bool isCreated = false;
};

}
