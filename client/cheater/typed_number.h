#pragma once
#include "base/text/number.h"
#include "engine/ui/input_field.h"

namespace Kestrova::Client {

// What a developer has typed, or none if that is no whole number or too large a one.
template <class T = int64_t> std::optional<T> TypedNumber(const InputField& field) {
    return ToNumber<T>(field.Value().Text());
}

}
