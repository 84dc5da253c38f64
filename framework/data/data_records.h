#pragma once
#include "base/values/value_type.h"
#include "framework/data/data.h"

namespace Vantrel {

Ref<Data> WriteData(const ValueType& type, const void* value);
void ReadData(const Ref<Data>& node, const ValueType& type, void* value);

// A value may hold trees itself. They are copied, and have no other form.
const RecordTable& NoTable();  // throws
template <> struct ValueTypeFor<Ref<Data>> {
    static constexpr ValueType Make() { return {.kind = Kind::Record, .size = sizeof(Ref<Data>), .table = &NoTable}; }
};

// A value as a tree: records become tables, enumerations the names of their members. A tree holds no long numbers
// and no points: those are left out.
template <class T> Ref<Data> MakeDataFromObject(const T& value) { return WriteData(ValueTypeOf<T>, &value); }
// The way back. What a new record holds stays where the tree has nothing.
template <class T> T MakeObjectFromData(const Ref<Data>& node) {
    T value = Initial<T>::Value();
    ReadData(node, ValueTypeOf<T>, &value);
    return value;
}

}
