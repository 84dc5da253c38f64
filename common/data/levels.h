#pragma once
#include <algorithm>
#include "base/values/list.h"

namespace Kestrova::Client {

// The value of an upgrade level, counted from 0. Past the last level the last value goes on;
// an absent or empty list has only what stands for a missing value.
template <class T> T AtLevel(int level, const List<T>& values, std::type_identity_t<T> missing = T()) {
    if (values.IsNull() || values.IsEmpty()) return missing;
    return values[std::min(level, values.Count() - 1)];
}

// The same for a list, or a plain field, of a record that may be absent.
template <class R, class T> T AtLevel(int level, const Ref<R>& record, List<T> R::*values) {
    return record ? AtLevel(level, (*record).*values) : T();
}
template <class R, class T> T FieldOf(const Ref<R>& record, T R::*field) { return record ? (*record).*field : T(); }

}
