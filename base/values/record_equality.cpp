#include "base/values/codec.h"
#include "base/values/memory.h"
#include "base/values/record_table.h"

namespace Vantrel {

static bool AreFieldsEqual(const RecordTable& table, const Record* a, const Record* b) {
    return std::all_of(table.fields.begin(), table.fields.begin() + table.sentCount, [&](auto& field) {
        return AreEqual(*field.type, MemoryOf(*a) + field.offset, MemoryOf(*b) + field.offset);
    });
}

template <class T> static bool AreNumbersEqual(const void* a, const void* b) {
    T x = Load<T>(a), y = Load<T>(b);
    return x == y || (x != x && y != y);
}

static bool AreCollectionsEqual(const ValueType& type, const void* a, const void* b) {
    auto these = type.items(a), those = type.items(b);
    if (IsAbsent(a) != IsAbsent(b) || these.count != those.count) return false;
    // Whether the list or map b has what lies here in a. In a map it may stand anywhere.
    auto hasEqual = [&](size_t position) {
        const char* item = these.first + position * type.stride;
        if (type.kind == Kind::List) return AreEqual(*type.item, item, those.first + position * type.stride);
        for (size_t i = 0; i < those.count; ++i) {
            const char* other = those.first + i * type.stride;
            if (AreEqual(*type.key, item, other))
                return AreEqual(*type.item, item + type.valueOffset, other + type.valueOffset);
        }
        return false;
    };
    for (size_t i = 0; i < these.count; ++i)
        if (!hasEqual(i)) return false;
    return true;
}

bool AreEqual(const ValueType& type, const void* a, const void* b) {
    switch (type.kind) {
        case Kind::Float: return AreNumbersEqual<float>(a, b);
        case Kind::Double: return AreNumbersEqual<double>(a, b);
        case Kind::Point: {
            auto x = static_cast<const char*>(a), y = static_cast<const char*>(b);
            return AreNumbersEqual<float>(x, y) && AreNumbersEqual<float>(x + 4, y + 4);
        }
        case Kind::Text: return *static_cast<const String*>(a) == *static_cast<const String*>(b);
        case Kind::Record: {
            auto these = RecordAt(a), those = RecordAt(b);
            return these && those ? AreFieldsEqual(type.table(), these, those) : these == those;
        }
        case Kind::List:
        case Kind::Map: return AreCollectionsEqual(type, a, b);
        default: return std::memcmp(a, b, type.size) == 0;
    }
}

}
