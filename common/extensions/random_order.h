#pragma once
#include "base/values/list.h"
#include "engine/values/random.h"

// Chance among the items of a list or any other sequence, from the game's one generator.
namespace Kestrova::Client {

template <class T> const List<T>& ListOf(const List<T>& list) { return list; }
template <class Items> auto ListOf(const Items& items) {
    List<std::remove_cvref_t<decltype(*std::begin(items))>> list;
    for (auto& item : items) list.Add(item);
    return list;
}

template <class Items> auto RandomOf(const Items& items) {
    auto list = ListOf(items);
    if (list.IsNull()) throw ArgumentException("Can't get random element: enumerable is null!");
    if (list.IsEmpty()) throw OperationException("Can't get random element: enumerable is empty");
    return list[Random::Range(0, list.Count())];
}

template <class Items> auto RandomOrDefault(const Items& items) {
    auto list = ListOf(items);
    return !list.IsNull() && list.IsEmpty() ? decltype(RandomOf(list))() : RandomOf(list);
}

template <class T> void Shuffle(const List<T>& list) {
    auto& items = list.Items();
    for (int i = list.Count() - 1; i > 0; --i) std::swap(items[i], items[Random::Range(0, i + 1)]);
}

// The same items, in another order each time that somebody walks over them.
template <class T> class RandomOrder {
    struct Walk {
        auto& operator*() const { return items[position]; }
        void operator++() { ++position; }
        bool operator!=(std::default_sentinel_t) const { return position < items.Count(); }
        List<T> items;
        int position = 0;
    };

public:
    explicit RandomOrder(List<T> list) : list(std::move(list)) {}
    Walk begin() const {
        auto shuffled = list.Copy();
        Shuffle(shuffled);
        return {shuffled};
    }
    std::default_sentinel_t end() const { return {}; }

private:
    List<T> list;
};
template <class Items> auto OrderByRandom(const Items& items) { return RandomOrder(ListOf(items)); }

}
