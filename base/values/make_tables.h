#pragma once
#include "base/values/record_table.h"

// Makes the tables of records, which takes the compiler long. A source file that includes this header makes those of
// all records that it names, and of all records inside them. So only files with method tables include it: there, the
// line Method<Record>(...) names one. Records that no message holds get theirs from a line
//
//     RECORD_TABLES(PlayerData, AndCondition, NotCondition)
//
// in one source file, which also lets JSON find them by name where a field holds a derived record.
// Without either, the linker misses TableOf<PlayerData>().
namespace Vantrel {

// What the declaration of a record says.
struct RecordDeclaration {
    const char* function;  // its name is in there
    const RecordTable& (*base)();
    std::span<const RecordField> (*fields)();
    std::span<const RecordField> (*keptFields)();
    std::span<const int> retired;
    const char* wireOrder;
    Record* (*makeBlank)();
    void (*setDefaults)(Record&);
    std::span<const RecordField> (*inheritedKeptFields)() = nullptr;  // the same as keptFields without any of its own
};

template <class R> constexpr RecordDeclaration Declaration(const char* function) {
    using Base = typename R::Base;
    RecordDeclaration declaration = {function, nullptr, &R::template Fields<RecordField>,
                                     &R::template KeptFields<RecordField>, R::retired, R::wireOrder, nullptr, nullptr};
    if constexpr (!std::is_same_v<Base, Record>) {
        declaration.base = &TableOf<Base>;
        declaration.inheritedKeptFields = &Base::template KeptFields<RecordField>;
    }
    if constexpr (!std::is_abstract_v<R>)
        declaration.makeBlank = [] { return static_cast<Record*>(new R(Record::Blank())); };
    if constexpr (std::is_same_v<decltype(&R::SetDefaults), void (R::*)()>)
        declaration.setDefaults = [](Record& record) { static_cast<R&>(record).R::SetDefaults(); };
    return declaration;
}

// Not inlined, so that other source files find it.
template <class R> [[gnu::noinline]] const RecordTable& TableOf() {
    static constexpr RecordDeclaration declaration = Declaration<R>(__PRETTY_FUNCTION__);
    static const RecordTable& table = *new RecordTable(declaration);
    return table;
}

#define RECORD_TABLES(...) \
    static const bool areTablesKnown = (RegisterTables({FOR_EACH_LIST(RECORD_TABLE, , __VA_ARGS__)}), true);
#define RECORD_TABLE(_, record) &TableOf<record>()

}
