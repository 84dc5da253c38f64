#pragma once
#include "base/text/number.h"
#include "engine/ui/input_field.h"

namespace Kestrova::Client {

// What a developer has typed, or none if that is no whole number.
inline std::optional<int64_t> TypedNumber(const InputField& field) { return ToNumber<int64_t>(field.Value().Text()); }

}
