#pragma once
#include <cstdint>
#include "framework/values/record.h"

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

    bool (*isNull)(const void* collection) = nullptr;
    void (*reset)(void* collection, bool present) = nullptr;  // a new empty one, or none
    Items (*items)(const void* collection) = nullptr;
    char* (*resize)(void* list, size_t count) = nullptr;      // with blank items; gives the first
    char* (*add)(void* map, void* key) = nullptr;             // adds a blank value, gives it; takes the key away
    char* (*find)(const void* map, const void* key) = nullptr;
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

template <class C> struct CollectionType {
    static bool IsNull(const void* collection) { return static_cast<const C*>(collection)->IsNull(); }
    static void Reset(void* collection, bool present) { *static_cast<C*>(collection) = present ? C() : C(nullptr); }
    static ValueType::Items Items(const void* collection) {
        auto& items = static_cast<const C*>(collection)->Items();
        return {const_cast<char*>(reinterpret_cast<const char*>(items.data())), items.size()};
    }
};

template <class T> struct ValueTypeFor<List<T>> : CollectionType<List<T>> {
    static char* Resize(void* list, size_t count) {
        auto& items = static_cast<List<T>*>(list)->Items();
        items.resize(count, Initial<T>::Value());
        return reinterpret_cast<char*>(items.data());
    }
    static constexpr ValueType Make() {
        using Base = CollectionType<List<T>>;
        return {.kind = Kind::List, .size = sizeof(List<T>), .stride = sizeof(T), .item = &ValueTypeOf<T>,
                .isNull = &Base::IsNull, .reset = &Base::Reset, .items = &Base::Items, .resize = &Resize};
    }
};

template <class K, class V> struct ValueTypeFor<Map<K, V>> : CollectionType<Map<K, V>> {
    static char* Add(void* map, void* key) {
        auto& target = *static_cast<Map<K, V>*>(map);
        target.Add(std::move(*static_cast<K*>(key)), Initial<V>::Value());
        return reinterpret_cast<char*>(const_cast<V*>(&target.Items().back().value));
    }
    static char* Find(const void* map, const void* key) {
        return reinterpret_cast<char*>(static_cast<const Map<K, V>*>(map)->Find(*static_cast<const K*>(key)));
    }
    static constexpr ValueType Make() {
        using Base = CollectionType<Map<K, V>>;
        constexpr size_t offset = (sizeof(K) + alignof(V) - 1) / alignof(V) * alignof(V);
        return {.kind = Kind::Map, .size = sizeof(Map<K, V>), .stride = sizeof(typename Map<K, V>::Entry),
                .valueOffset = offset, .key = &ValueTypeOf<K>, .item = &ValueTypeOf<V>,
                .isNull = &Base::IsNull, .reset = &Base::Reset, .items = &Base::Items, .add = &Add, .find = &Find};
    }
};

}
