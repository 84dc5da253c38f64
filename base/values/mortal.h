#pragma once
#include <memory>
#include "base/values/ref.h"

namespace Vantrel {

// Something that can be gone while others still refer to it: an object of a scene or one of its components.
class Mortal {
public:
    Mortal() = default;
    Mortal(const Mortal&) = delete;
    Mortal& operator=(const Mortal&) = delete;
    virtual ~Mortal() {
        if (gone) *gone = true;
    }

    bool IsGone() const { return gone && *gone; }
    std::shared_ptr<const bool> GoneFlag() const {
        if (!gone) gone = std::make_shared<bool>(false);
        return gone;
    }

protected:
    // From here on references to it read as none, although its memory may live a little longer.
    void Vanish() {
        GoneFlag();
        *gone = true;
    }
    void Reappear() {
        if (gone) *gone = false;
    }

private:
    mutable std::shared_ptr<bool> gone;  // from the first reference on
};

// A reference that reads as none once its target is gone.
template <class T> class Link {
public:
    Link() = default;
    Link(std::nullptr_t) {}
    Link(T* target) : target(target), gone(target ? target->GoneFlag() : nullptr) {}
    template <class U> requires std::is_convertible_v<U*, T*>
    Link(const Link<U>& other) : Link(other.Get()) {}

    T* Get() const { return target && !*gone ? target : nullptr; }
    T* operator->() const {
        if (T* object = Get()) return object;
        ThrowNull(__PRETTY_FUNCTION__);
    }
    T& operator*() const { return *operator->(); }
    operator T*() const { return Get(); }

private:
    T* target = nullptr;
    std::shared_ptr<const bool> gone;
};

}
