#pragma once
#include "base/values/value_type.h"
#include "base/values/wire.h"

// Makes the tables of records. A source file that includes this header makes the table of each record for which
// it names TableOf (the line Method<Record>(...) of a method table does), and those of all records inside.
// So include it beside method tables only. Records that no message holds get theirs from a line
//
//     RECORD_TABLES(PlayerData, AndCondition, NotCondition)
//
// in one source file, which also lets JSON find them by name where a field holds a derived record.
// Without either, the linker misses TableOf<PlayerData>().
namespace Vantrel {

struct RecordField {
    const char* name = nullptr;
    const ValueType* type = nullptr;
    uint32_t offset = 0;
    uint32_t tag = 0;       // on the wire; 0 for a field that is kept but never sent
    Kind kind = Kind::Int;  // that of its type, at hand

    template <class T> static constexpr RecordField Of(const char* name, size_t offset) {
        return {name, &ValueTypeOf<T>, uint32_t(offset), 0, ValueTypeOf<T>.kind};
    }
};
constexpr size_t MostFields = 128;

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

// What the code that serves every record knows of one.
struct RecordTable {
    explicit RecordTable(const RecordDeclaration& declaration);

    const RecordField* Find(uint32_t tag) const {
        size_t number = tag >> 3;
        auto field = number < byNumber.size() ? byNumber[number] : nullptr;
        return field && field->tag == tag ? field : nullptr;
    }
    bool Is(const RecordTable& other) const { return this == &other || (base && base->Is(other)); }
    // As the game makes one. A record starts blank when it is read from the wire.
    Ref<Record> MakeNew() const;

    std::string name;                  // with its namespaces
    const RecordTable* base;
    Record* (*makeBlank)();            // none if it is abstract
    std::vector<RecordField> fields;   // in wire order, and then those that are kept
    size_t sentCount = 0;
    std::vector<const RecordField*> byNumber;

private:
    void Number(std::span<const int> retired);
    void SetDefaults(Record& record) const;

    void (*setDefaults)(Record&);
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

void RegisterTables(std::initializer_list<const RecordTable*> tables);
const RecordTable* FindTable(const std::string& name);  // none unless RECORD_TABLES names it

#define RECORD_TABLES(...) \
    static const bool areTablesKnown = (RegisterTables({FOR_EACH_LIST(RECORD_TABLE, , __VA_ARGS__)}), true);
#define RECORD_TABLE(_, record) &TableOf<record>()

}
