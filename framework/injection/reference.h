#pragma once
#include <functional>
#include "framework/values/ref.h"

namespace Vantrel {

// A handle to something that comes and goes with its scene, so that a service can hold a window:
//
//     NEEDS((Reference<SettingsWnd>) settings)
//     settings->Show();
//
// The target is sought when it is first read and remembered until a scene is left, also when there is none.
template <class T> class Reference {
public:
    Reference() = default;
    explicit Reference(std::function<T*()> getValue) : getValue(std::move(getValue)) {}

    T* Value() const { return getValue ? getValue() : nullptr; }
    T* operator->() const {
        if (T* value = Value()) return value;
        ThrowNull(__PRETTY_FUNCTION__);
    }
    explicit operator bool() const { return Value(); }

private:
    std::function<T*()> getValue;
};

}
