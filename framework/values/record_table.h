#pragma once
#include "framework/values/value_type.h"
#include "framework/values/wire.h"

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
    const char* name = nullptr;  // none: a number that is not used any more
    uint32_t tag = 0;            // 0: kept, but never sent
    uint32_t offset = 0;
    const ValueType* type = nullptr;
};

// What the code that serves every record knows of one.
struct RecordTable {
    std::string name;                  // with its namespaces
    const RecordTable* base = nullptr;
    Record* (*makeBlank)() = nullptr;  // as one starts when it is read from the wire; none if it is abstract
    Record* (*makeNew)() = nullptr;    // as the game makes one
    std::vector<RecordField> fields;   // that with the number n at n - 1, then those that are kept

    const RecordField* Find(uint32_t tag) const {
        size_t position = (tag >> 3) - 1;
        return position < fields.size() && fields[position].tag == tag ? &fields[position] : nullptr;
    }
    bool Is(const RecordTable& other) const { return this == &other || (base && base->Is(other)); }
};

// Numbers the fields of a record as they are shown to it.
class FieldCollector {
public:
    explicit FieldCollector(const Record& record) : record(reinterpret_cast<const char*>(&record)) {}

    template <class T> void operator()(const char* name, const T& field) { Add(name, &field, &ValueTypeOf<T>); }
    std::vector<RecordField> Finish(const char* wireOrder);

    std::span<const int> retired;
    bool areSent = true;

private:
    void Add(const char* name, const void* field, const ValueType* type);

    const char* record;
    std::vector<RecordField> sent;
    std::vector<RecordField> kept;
};

template <class R, class Real> void CollectFields(const Real& record, FieldCollector& fields) {
    if constexpr (!std::is_same_v<R, Record>) {
        CollectFields<typename R::Base>(record, fields);
        fields.retired = R::retired;
        fields.areSent = true;
        record.R::VisitFields(fields);
        fields.areSent = false;
        record.R::VisitKept(fields);
    }
}

std::string RecordName(const char* function);
void RegisterTables(std::initializer_list<const RecordTable*> tables);
const RecordTable* FindTable(const std::string& name);  // none unless RECORD_TABLES names it

template <class R> RecordTable MakeTable() {
    RecordTable table;
    table.name = RecordName(__PRETTY_FUNCTION__);
    if constexpr (!std::is_same_v<typename R::Base, Record>) table.base = &TableOf<typename R::Base>();
    if constexpr (!std::is_abstract_v<R>) {
        R blank{Record::Blank()};
        FieldCollector fields(blank);
        CollectFields<R>(blank, fields);
        table.fields = fields.Finish(R::wireOrder);
        table.makeBlank = [] { return static_cast<Record*>(new R(Record::Blank())); };
        table.makeNew = [] { return static_cast<Record*>(new R()); };
    }
    return table;
}

// Not inlined, so that other source files find it.
template <class R> [[gnu::noinline]] const RecordTable& TableOf() {
    static const RecordTable table = MakeTable<R>();
    return table;
}

#define RECORD_TABLES(...) \
    static const bool areTablesKnown = (RegisterTables({FOR_EACH_LIST(RECORD_TABLE, , __VA_ARGS__)}), true);
#define RECORD_TABLE(_, record) &TableOf<record>()

}
