#pragma once
#include <bit>
#include <functional>
#include <initializer_list>
#include <vector>
#include "base/text/format.h"
#include "base/values/list.h"
#include "base/values/string.h"

namespace Vantrel {

[[noreturn]] void ThrowKeyText(const char* fault, const std::string& key);
template <class K> [[noreturn, gnu::noinline]] void ThrowKey(const char* fault, const K& key) {
    if constexpr (std::is_constructible_v<FormatArgument, const K&>) ThrowKeyText(fault, FormatArgument(key).text);
    else ThrowKeyText(fault, "?");
}

template <class K, class V> struct [[gnu::may_alias]] MapEntry {
    K key;
    V value;
};

template <class K, class V> struct MapBody : Shared {
    std::vector<MapEntry<K, V>> items;
    std::vector<int> slots;  // where a key's hash leads: an entry's position + 1. Small maps are just walked
    int changes = 0;

    int Find(const K& key) const {
        if (!slots.empty()) return slots[SlotOf(key)] - 1;
        for (size_t i = 0; i < items.size(); ++i)
            if (items[i].key == key) return int(i);
        return -1;
    }
    void Add(K&& key, V&& value) {
        if (Find(key) >= 0) ThrowKey("the map already has the key", key);
        ++changes;
        items.push_back({std::move(key), std::move(value)});
        if (items.size() > std::max<size_t>(slots.size() / 2, 8)) Index();
        else if (!slots.empty()) slots[SlotOf(items.back().key)] = int(items.size());
    }
    void Index() {
        slots.assign(items.size() > 8 ? std::bit_ceil(items.size() * 4) : 0, 0);
        for (size_t i = 0; i < items.size() && !slots.empty(); ++i) slots[SlotOf(items[i].key)] = int(i) + 1;
    }

private:
    // The key's slot, or the free one that awaits it. At least half of them are free.
    size_t SlotOf(const K& key) const {
        for (size_t slot = std::hash<K>()(key);; ++slot) {
            slot &= slots.size() - 1;
            if (!slots[slot] || items[slots[slot] - 1].key == key) return slot;
        }
    }
};

// A shared map that may be absent and keeps its entries in the order in which they were added.
// Copies of a Map are the same map. Adding a key twice throws, and so does reading a key that is not there.
template <class K, class V> class Map {
public:
    using StoredValue = std::conditional_t<std::is_same_v<V, bool>, bool, typename StoredAs<V>::Type>;
    using Body = MapBody<K, StoredValue>;
    using Entry = MapEntry<K, V>;

    Map() noexcept : body(New<Body>()) {}
    Map(std::nullptr_t) {}
    Map(std::initializer_list<Entry> entries) : Map() {
        for (auto& entry : entries) Add(entry.key, entry.value);
    }

    bool IsNull() const { return !body; }
    int Count() const { return int(body->items.size()); }
    bool IsEmpty() const { return body->items.empty(); }
    bool Contains(const K& key) const { return body->Find(key) >= 0; }
    V& operator[](const K& key) const {
        V* value = Find(key);
        if (!value) ThrowKey("the map has no key", key);
        return *value;
    }
    // The value under the key, or none.
    V* Find(const K& key) const {
        int position = body->Find(key);
        return position < 0 ? nullptr : &Typed(body->items[position]).value;
    }
    // The value under the key, or what stands for a missing one.
    V Get(const K& key, V missing = V()) const {
        V* value = Find(key);
        return value ? *value : missing;
    }

    void Add(K key, V value) const { body->Add(std::move(key), std::move(value)); }
    // Adds the value unless the key has one already, and tells whether it did.
    bool AddIfMissed(const K& key, V value) const {
        if (Contains(key)) return false;
        Add(key, std::move(value));
        return true;
    }
    // Replaces the value under the key, or adds it.
    void Set(const K& key, V value) const {
        if (V* old = Find(key)) *old = std::move(value);
        else Add(key, std::move(value));
    }
    bool Remove(const K& key) const {
        int position = body->Find(key);
        if (position < 0) return false;
        ++body->changes;
        body->items.erase(body->items.begin() + position);
        body->Index();
        return true;
    }
    void Clear() const {
        ++body->changes;
        body->items.clear();
        body->Index();
    }

    Map Copy() const {
        Map copy;
        copy.body->items = body->items;
        copy.body->Index();
        return copy;
    }
    // What it holds, as it lies in memory, for code that serves all records.
    const auto& Items() const { return body->items; }
    bool IsSame(const Map& other) const { return body == other.body; }

    auto begin() const { return Walk<Entry&, Body>(&*body); }
    std::default_sentinel_t end() const { return {}; }

private:
    static Entry& Typed(MapEntry<K, StoredValue>& entry) { return reinterpret_cast<Entry&>(entry); }

    Ref<Body> body;
};

}
