#pragma once
#include <cstddef>
#include "base/values/enumeration.h"
#include "base/values/for_each.h"
#include "base/values/list.h"
#include "base/values/map.h"
#include "base/values/ref.h"
#include "base/values/string.h"
#include "base/values/vector2.h"

namespace Vantrel {

struct RecordTable;

// Base of everything that travels to and from the server or is stored as JSON.
// A record is declared in one place, a line a field:
//
//     struct CardDeployInfo : Record {
//         RECORD(CardDeployInfo,
//             (Ref<CardActivationInfo>) data,
//             (int) tickCount)  // 0 or less shows nothing
//     };
//
// That gives the fields, a constructor with all of them in this order, one without arguments, and the
// record's table, from which come the wire format, JSON and equality. Fields are numbered from 1.
//
// MESSAGE(Name, fields)     a record with nothing but fields, such as the argument of a message, in one line
// RETIRED(2, 7)             inside the record: numbers that no field uses any more
// KEPT((String) userId)     inside the record: fields that are stored as JSON but never sent
// DERIVED(Name, Base, ...)  in place of RECORD: adds fields to those of another record
// WIRE_ORDER(b, a)          inside a derived record whose own fields don't come last: the order of them all
// void SetDefaults()        what a new record holds; one read from the wire starts without it
struct Record : Shared {
    struct Blank {};
    Record() = default;
    explicit Record(Blank) {}

    virtual const RecordTable& Table() const = 0;
    void SetDefaults() {}

    static constexpr int retired[] = {0};
    static constexpr const char* wireOrder = nullptr;
    template <class Field> static std::span<const Field> KeptFields() { return {}; }
};

// Defined in make_tables.h, which only the files with method tables include: a record costs its users little.
template <class R> const RecordTable& TableOf();

// What a field holds until it is set or read: no point, None, absent text and records, empty lists and maps.
template <class T> struct Initial {
    static T Value() noexcept { return T(); }
};
template <> struct Initial<Vector2> {
    static Vector2 Value() noexcept { return NoPoint; }
};
template <HasNone E> struct Initial<E> {
    static E Value() noexcept { return E::None; }
};
struct InitialValue {
    template <class T> operator T() const noexcept { return Initial<T>::Value(); }
};

struct SInt {  // a whole number that travels in zigzag form
    int value = 0;
    SInt(int value = 0) : value(value) {}
    operator int() const { return value; }
};

#define RECORD(name, ...)                                                                          \
    FOR_EACH(RECORD_FIELD, , __VA_ARGS__)                                                          \
    __VA_OPT__(name(FOR_EACH_LIST(RECORD_PARAMETER, , __VA_ARGS__))                                \
        : FOR_EACH_LIST(RECORD_SET, , __VA_ARGS__) {})                                             \
    RECORD_PARTS(name, Record, __VA_ARGS__)

#define MESSAGE(name, ...) struct name : Record { RECORD(name, __VA_ARGS__) }

#define DERIVED(name, base, ...)                                                                   \
    FOR_EACH(RECORD_FIELD, , __VA_ARGS__)                                                          \
    RECORD_PARTS(name, base, __VA_ARGS__)

#define RECORD_PARTS(name, base, ...)                                                              \
    using Self = name;                                                                             \
    using Base = base;                                                                             \
    name() { SetDefaults(); }                                                                      \
    explicit name(Record::Blank blank) : base(blank) {}                                            \
    const RecordTable& Table() const override { return TableOf<name>(); }                          \
    template <class Field> static std::span<const Field> Fields() { RECORD_DESCRIBE(__VA_ARGS__) }

#define RETIRED(...) static constexpr int retired[] = {__VA_ARGS__};

#define WIRE_ORDER(...) static constexpr const char* wireOrder = #__VA_ARGS__;

#define KEPT(...)                                                                                  \
    FOR_EACH(RECORD_FIELD, , __VA_ARGS__)                                                          \
    template <class Field> static std::span<const Field> KeptFields() { RECORD_DESCRIBE(__VA_ARGS__) }

#define RECORD_FIELD(_, field) FIELD_DECLARATION(field) = InitialValue();
#define RECORD_PARAMETER(_, field) FIELD_DECLARATION(field)
#define RECORD_SET(_, field) FIELD_NAME(field)(std::move(FIELD_NAME(field)))

// Plain data, which costs the compiler little. The last one is empty, since an array can't be.
#define RECORD_DESCRIBE(...)                                                                       \
    static constexpr Field fields[] = {FOR_EACH(RECORD_DESCRIBE_FIELD, , __VA_ARGS__) Field()};    \
    return {fields, std::size(fields) - 1};
#define RECORD_DESCRIBE_FIELD(_, field)                                                            \
    Field::template Of<decltype(Self::FIELD_NAME(field))>(FIELD_TEXT(field), offsetof(Self, FIELD_NAME(field))),

}
