#pragma once
#include "base/values/list.h"
#include "engine/values/random.h"

// Chance among the items of a list, from the game's one generator.
namespace Kestrova::Client {

template <class T> T RandomOf(const List<T>& list) {
    if (list.IsNull()) throw ArgumentException("Can't get random element: enumerable is null!");
    if (list.IsEmpty()) throw OperationException("Can't get random element: enumerable is empty");
    return list[Random::Range(0, list.Count())];
}

template <class T> T RandomOrDefault(const List<T>& list) { return list.IsEmpty() ? T() : RandomOf(list); }

template <class T> void Shuffle(const List<T>& list) {
    auto& items = list.Items();
    for (int i = list.Count() - 1; i > 0; --i) std::swap(items[i], items[Random::Range(0, i + 1)]);
}

// A new list of the same items, differently ordered each time.
template <class T> List<T> OrderByRandom(const List<T>& list) {
    auto shuffled = list.Copy();
    Shuffle(shuffled);
    return shuffled;
}

}
