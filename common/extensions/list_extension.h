#pragma once
#include "base/values/list.h"

namespace Kestrova {

// A list of copies, where Copy() gives one of the same records.
template <class T> List<Ref<T>> Clone(const List<Ref<T>>& list) {
    List<Ref<T>> clones;
    for (auto& one : list) clones.Add(New<T>(*one));
    return clones;
}

template <class T> void SafeClear(const List<T>& list) {
    if (!list.IsNull()) list.Clear();
}

// Calls the action with each item, or with its position and the item.
template <class Items, class Action> void ForEach(const Items& items, Action action) {
    int position = 0;
    for (auto& item : items) {
        if constexpr (std::is_invocable_v<Action, int, decltype(item)>) action(position++, item);
        else action(item);
    }
}

}
