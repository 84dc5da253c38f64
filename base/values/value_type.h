#pragma once
#include <cstdint>
#include "base/values/record.h"

namespace Vantrel {

enum class Kind : uint8_t { Bool, Int, SInt, Long, Float, Double, Text, Point, Enumeration, Record, List, Map };

// What code that serves all records has to know of a value: the type of a field, an item or an entry.
// ValueTypeOf<List<int>> is that of a list of numbers.
struct ValueType {
    // The items of a list or the entries of a map, side by side in memory.
    struct Items {
        char* first;
        size_t count;
    };

    Kind kind;
    uint16_t size = 0;         // of the value itself
    uint16_t stride = 0;       // list, map: from one item or entry to the next
    uint16_t valueOffset = 0;  // map: of the value within its entry; the key is at 0
    int count = 0;             // enumeration: its members without None
    std::span<const EnumMember> (*members)() = nullptr;
    const RecordTable& (*table)() = nullptr;
    const ValueType* key = nullptr;
    const ValueType* item = nullptr;

    void (*renew)(void* collection) = nullptr;                // makes it a new empty one
    Items (*items)(const void* collection) = nullptr;         // nothing if it is absent
    char* (*resize)(void* list, size_t count) = nullptr;      // with blank items; gives the first
    char* (*add)(void* map, void* key) = nullptr;             // adds a blank value, gives it; takes the key away
};

template <class T> struct ValueTypeFor;
template <class T> inline constexpr ValueType ValueTypeOf = ValueTypeFor<T>::Make();

template <class T, Kind kind> struct PlainType {
    static constexpr ValueType Make() { return {.kind = kind, .size = sizeof(T)}; }
};
template <> struct ValueTypeFor<bool> : PlainType<bool, Kind::Bool> {};
template <> struct ValueTypeFor<int> : PlainType<int, Kind::Int> {};
template <> struct ValueTypeFor<SInt> : PlainType<SInt, Kind::SInt> {};
template <> struct ValueTypeFor<int64_t> : PlainType<int64_t, Kind::Long> {};
template <> struct ValueTypeFor<float> : PlainType<float, Kind::Float> {};
template <> struct ValueTypeFor<double> : PlainType<double, Kind::Double> {};
template <> struct ValueTypeFor<String> : PlainType<String, Kind::Text> {};
template <> struct ValueTypeFor<Vector2> : PlainType<Vector2, Kind::Point> {};

template <Enumeration E> struct ValueTypeFor<E> {
    static constexpr ValueType Make() {
        ValueType type = {.kind = Kind::Enumeration, .size = sizeof(E), .count = INT32_MAX, .members = &Members<E>};
        if constexpr (HasNone<E>) type.count = int(E::None);
        return type;
    }
};

template <class R> struct ValueTypeFor<Ref<R>> {
    static constexpr ValueType Make() {
        return {.kind = Kind::Record, .size = sizeof(Ref<R>), .table = &TableOf<R>};
    }
};

// These take every list and map by what it stores, so that all those of records share them.
template <class C> void RenewCollection(void* collection) { *static_cast<C*>(collection) = C(); }
template <class C> ValueType::Items ItemsOfCollection(const void* collection) {
    if (static_cast<const C*>(collection)->IsNull()) return {nullptr, 0};
    auto& items = static_cast<const C*>(collection)->Items();
    return {const_cast<char*>(reinterpret_cast<const char*>(items.data())), items.size()};
}
template <class T> char* ResizeList(void* list, size_t count) {
    auto& items = static_cast<List<T>*>(list)->Items();
    if constexpr (std::is_enum_v<T> || std::is_same_v<T, Vector2>) items.resize(count, Initial<T>::Value());
    else items.resize(count);
    return reinterpret_cast<char*>(items.data());
}
template <class K, class V> char* AddToMap(void* map, void* key) {
    auto& target = *static_cast<Map<K, V>*>(map);
    target.Add(std::move(*static_cast<K*>(key)), Initial<V>::Value());
    return reinterpret_cast<char*>(const_cast<V*>(&target.Items().back().value));
}

template <class T> struct ValueTypeFor<List<T>> {
    static constexpr ValueType Make() {
        using Item = typename StoredAs<T>::Type;
        return {.kind = Kind::List, .size = sizeof(List<T>), .stride = sizeof(T), .item = &ValueTypeOf<T>,
                .renew = &RenewCollection<List<Item>>, .items = &ItemsOfCollection<List<Item>>,
                .resize = &ResizeList<Item>};
    }
};

template <class K, class V> struct ValueTypeFor<Map<K, V>> {
    static constexpr ValueType Make() {
        using Value = typename Map<K, V>::StoredValue;
        constexpr size_t offset = (sizeof(K) + alignof(V) - 1) / alignof(V) * alignof(V);
        return {.kind = Kind::Map, .size = sizeof(Map<K, V>), .stride = sizeof(MapEntry<K, V>),
                .valueOffset = offset, .key = &ValueTypeOf<K>, .item = &ValueTypeOf<V>,
                .renew = &RenewCollection<Map<K, Value>>, .items = &ItemsOfCollection<Map<K, Value>>,
                .add = &AddToMap<K, Value>};
    }
};

}
