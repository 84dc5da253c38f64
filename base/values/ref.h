#pragma once
#include <cstddef>
#include <utility>
#include "base/values/exceptions.h"
#include "base/values/pool.h"

namespace Vantrel {

[[noreturn]] void ThrowNull(const char* what);
[[noreturn]] void ThrowOrder();

// Base of everything held by Ref, and always the first base of a class. The count is plain: shared objects stay
// on the main thread.
class Shared {
public:
    Shared() = default;
    Shared(const Shared&) {}
    Shared& operator=(const Shared&) { return *this; }
    virtual ~Shared() = default;

    static void* operator new(size_t size) { return Pool::Take(size); }
    static void operator delete(void* memory, size_t size) { Pool::Give(memory, size); }

    // Gives up one hold on the object, which ends with the last. Not inlined: records do this for every field.
    static void Release(const Shared* object) noexcept;

private:
    template <class T> friend class Ref;
    mutable int references = 0;
};

// A shared reference that may be absent. Using an absent one throws, so that a missing
// record from the server ends the one handler and never the program.
template <class T> class [[gnu::may_alias]] Ref {
public:
    Ref() = default;
    Ref(std::nullptr_t) noexcept {}
    Ref(T* object) noexcept : object(object) { Hold(); }
    Ref(const Ref& other) noexcept : object(other.object) { Hold(); }
    Ref(Ref&& other) noexcept : object(std::exchange(other.object, nullptr)) {}
    template <class U> requires std::is_convertible_v<U*, T*>
    Ref(const Ref<U>& other) : object(other.Get()) { Hold(); }
    ~Ref() { Shared::Release(object); }

    Ref& operator=(Ref other) noexcept {
        std::swap(object, other.object);
        return *this;
    }

    // Hands the object over together with the hold on it, and takes it back.
    T* Detach() { return std::exchange(object, nullptr); }
    static Ref Adopt(T* object) {
        Ref ref;
        ref.object = object;
        return ref;
    }

    T* Get() const { return object; }
    T* operator->() const { return Checked(); }
    T& operator*() const { return *Checked(); }
    explicit operator bool() const { return object != nullptr; }
    template <class U> bool operator==(const Ref<U>& other) const { return object == other.Get(); }
    bool operator==(std::nullptr_t) const { return object == nullptr; }

private:
    T* Checked() const {
        if (!object) ThrowNull(__PRETTY_FUNCTION__);
        return object;
    }
    void Hold() const noexcept {
        if (object) ++static_cast<const Shared*>(object)->references;
    }

    T* object = nullptr;
};

template <class T, class... Args> Ref<T> New(Args&&... args) {
    T* object = new T(std::forward<Args>(args)...);
    if (static_cast<const void*>(static_cast<const Shared*>(object)) != object) ThrowOrder();
    return Ref<T>(object);
}

// The same object as a T, or none when it is something else.
template <class T, class U> Ref<T> As(const Ref<U>& ref) { return Ref<T>(dynamic_cast<T*>(ref.Get())); }

}
