#pragma once

namespace Vantrel {

// A list or a map, or an empty one in place of an absent one.
template <class Items> requires requires(Items items) { items.IsNull(); items.begin(); }
Items OrEmpty(const Items& items) { return items.IsNull() ? Items() : items; }

}
