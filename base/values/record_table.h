#pragma once
#include "base/values/value_type.h"
#include "base/values/wire.h"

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

struct RecordDeclaration;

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

void RegisterTables(std::initializer_list<const RecordTable*> tables);
const RecordTable* FindTable(const std::string& name);  // none unless RECORD_TABLES names it

}
