#pragma once
#include "base/values/value_type.h"
#include "base/values/wire.h"

namespace Vantrel {

// The wire form of everything that travels:
//
//     Codec<CardDeployInfo>::Write(out, info);       // its length, then its fields
//     auto info = Codec<CardDeployInfo>::Read(in);   // a Ref, never absent
//     Codec<Lane>, Codec<String>, Codec<Vector2> ... do the same for single values
//
// Code that learns the type at run time uses the functions below with the record's table or the value's type.
void WriteRecord(WireWriter& out, const RecordTable& table, const Record* record);
Ref<Record> ReadRecord(WireReader& in, const RecordTable& table);
void WriteValue(WireWriter& out, const ValueType& type, const void* value);
void ReadValue(WireReader& in, const ValueType& type, void* value);
bool AreEqual(const ValueType& type, const void* a, const void* b);

template <class T> struct Codec {
    static constexpr bool isRecord = std::is_base_of_v<Record, T>;
    using Value = std::conditional_t<isRecord, Ref<T>, T>;

    static void Write(WireWriter& out, const Value& value) { WriteValue(out, ValueTypeOf<Value>, &value); }
    static Value Read(WireReader& in) {
        Value value = Initial<Value>::Value();
        ReadValue(in, ValueTypeOf<Value>, &value);
        return value;
    }
    static int ComputeSize(const Value& value) {
        WireWriter out;
        Write(out, value);
        return int(out.Size());
    }
    // Without the length of the record or point itself.
    static int ComputeSizeInner(const Value& value) requires (isRecord || std::is_same_v<T, Vector2>) {
        WireWriter out;
        Write(out, value);
        return int(WireReader(out.Bytes()).Bytes().size());
    }
    static bool Equals(const Value& a, const Value& b) { return AreEqual(ValueTypeOf<Value>, &a, &b); }

    // An enumeration's number on the wire, and back: None is -1, and so is whatever is no member.
    static int GetNumber(T value) requires HasNone<T> {
        return unsigned(value) < unsigned(T::None) ? int(value) : -1;
    }
    static T GetValue(int number) requires HasNone<T> {
        return unsigned(number) < unsigned(T::None) ? T(number) : T::None;
    }
};

}
