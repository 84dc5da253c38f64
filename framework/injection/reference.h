#pragma once
#include "base/values/ref.h"
#include "framework/injection/target.h"

namespace Vantrel {

struct AnyReference {
    std::shared_ptr<Target> target;
};

// A handle to something that comes and goes with its scene, so that a service can hold a window:
//
//     NEEDS((Reference<SettingsWnd>) settings)
//     settings->Show();
//
// The target is sought when it is first read and remembered until a scene is left, also when there is none.
template <class T> class Reference : AnyReference {
public:
    T* Value() const { return target ? static_cast<T*>(target->Value()) : nullptr; }
    T* operator->() const {
        if (T* value = Value()) return value;
        ThrowNull(__PRETTY_FUNCTION__);
    }
    T& operator*() const { return *operator->(); }
    explicit operator bool() const { return Value(); }
};

}
