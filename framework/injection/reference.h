#pragma once
#include "base/values/ref.h"
#include "framework/injection/target.h"

namespace Vantrel {

// What all References are, whatever they lead to.
class AnyReference {
public:
    AnyReference() = default;
    explicit AnyReference(std::shared_ptr<Target> target) : target(std::move(target)) {}

    void* Value() const { return target ? target->Value() : nullptr; }
    void CreateValue() const { if (target) target->CreateValue(); }  // seeks it now
    void ResetValue() const { if (target) target->ResetValue(); }    // forgets it: the next read seeks it again

private:
    std::shared_ptr<Target> target;
};

// A handle to something that comes and goes with its scene, so that a service can hold a window:
//
//     NEEDS((Reference<SettingsWnd>) settings)
//     settings->Show();
//
// The target is sought when it is first read and remembered until a scene is left, also when there is none.
// make_reference.h has References to what no catalogue lists.
template <class T> class Reference : public AnyReference {
public:
    using AnyReference::AnyReference;
    Reference() = default;
    // The same thing, known by another of its types. Only the other one can be reset.
    template <class U> requires std::is_convertible_v<U*, T*>
    Reference(const Reference<U>& other)
        : AnyReference(std::make_shared<Target>([other] { return Target::As<T>(other.Value()); }, false)) {}

    T* Value() const { return static_cast<T*>(AnyReference::Value()); }
    T* operator->() const {
        if (T* value = Value()) return value;
        ThrowNull(__PRETTY_FUNCTION__);
    }
    T& operator*() const { return *operator->(); }
    explicit operator bool() const { return Value(); }
};

}
