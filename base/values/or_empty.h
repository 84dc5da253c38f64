#pragma once
#include "base/values/ref.h"

namespace Vantrel {

// A list, a map or a record, or an empty one in place of an absent one.
template <class Items> requires requires(Items items) { items.IsNull(); items.begin(); }
Items OrEmpty(const Items& items) { return items.IsNull() ? Items() : items; }
template <class R> Ref<R> OrEmpty(const Ref<R>& record) { return record ? record : New<R>(); }

}
