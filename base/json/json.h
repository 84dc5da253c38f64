#pragma once
#include "base/values/value_type.h"

namespace Vantrel {

// JSON from the same declarations as the wire format: an object with a member for each field of a record, members
// of enumerations by name (as a map's keys too), null for what is absent, and a member "$type" where a field
// holds a record derived from its own type.
//
//     std::string text = ToJson(player);          // a Ref<PlayerData>
//     auto player = FromJson<PlayerData>(text);   // a Ref again
//
// When it is read, a missing member keeps what a new record holds, and an unknown one is passed over; a point may also
// be written [x, y]. Anything else that doesn't fit throws a FormatException, which says where.
enum class JsonForm { Compact, Indented };
enum class JsonItems { All, LeaveOutBad };  // LeaveOutBad: what doesn't fit counts as missing, and is logged
using JsonConverters = std::vector<const class JsonConverter*>;  // for types with a form of their own

std::string WriteJson(const ValueType& type, const void* value, JsonForm form, const JsonConverters& converters = {});
std::string WriteJson(const Record& record, JsonForm form, const JsonConverters& converters = {});
void ReadJson(std::string_view text, const ValueType& type, void* value, JsonItems items,
              const JsonConverters& converters = {});

template <class T>
std::string ToJson(const T& value, JsonForm form = JsonForm::Compact, const JsonConverters& converters = {}) {
    if constexpr (std::is_base_of_v<Record, T>) return WriteJson(value, form, converters);
    else return WriteJson(ValueTypeOf<T>, &value, form, converters);
}

template <class T>
auto FromJson(std::string_view text, JsonItems items = JsonItems::All, const JsonConverters& converters = {}) {
    using Value = std::conditional_t<std::is_base_of_v<Record, T>, Ref<T>, T>;
    Value value = Initial<Value>::Value();
    ReadJson(text, ValueTypeOf<Value>, &value, items, converters);
    return value;
}

}
