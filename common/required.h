#pragma once
#include "base/values/ref.h"

namespace Kestrova {

// Throws when one of them is absent. A handler that begins with this changes nothing for a senseless call of the
// server.
template <class... T> void Require(const Ref<T>&... values) { (values.operator->(), ...); }

}
