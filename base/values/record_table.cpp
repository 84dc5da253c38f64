#include "base/values/record_table.h"
#include "base/values/make_tables.h"

namespace Vantrel {

static WireType WireTypeOf(const ValueType& type) {
    switch (type.kind) {
        case Kind::Float: return WireType::Fixed32;
        case Kind::Double: return WireType::Fixed64;
        case Kind::Text:
        case Kind::Point:
        case Kind::Record:
        case Kind::Map: return WireType::Length;
        case Kind::List: return WireTypeOf(*type.item);
        default: return WireType::Varint;
    }
}

// The compiler writes "const RecordTable& TableOf() [with R = Name]", or "[R = Vantrel::Name]".
static std::string NameIn(const char* function) {
    std::string text = function;
    auto from = text.find("R = ") + 4;
    auto name = text.substr(from, text.find_first_of(";]", from) - from);
    return name.find("::") == name.npos ? "Vantrel::" + name : name;
}

// The order is a list of names: "messageText, userId".
static void Arrange(std::span<RecordField> fields, const char* wireOrder) {
    std::string order = std::string(" ") + wireOrder + ",";
    auto place = [&](const RecordField& field) { return order.find(std::string(" ") + field.name + ","); };
    std::sort(fields.begin(), fields.end(), [&](auto& a, auto& b) { return place(a) < place(b); });
}

RecordTable::RecordTable(const RecordDeclaration& declaration)
    : name(NameIn(declaration.function)), base(declaration.base ? &declaration.base() : nullptr),
      makeBlank(declaration.makeBlank), setDefaults(declaration.setDefaults) {
    std::vector<RecordField> kept;
    if (base) {
        fields.assign(base->fields.begin(), base->fields.begin() + base->sentCount);
        kept.assign(base->fields.begin() + base->sentCount, base->fields.end());
    }
    for (auto& field : declaration.fields()) fields.push_back(field);
    if (declaration.keptFields != declaration.inheritedKeptFields)
        for (auto& field : declaration.keptFields()) kept.push_back(field);
    if (declaration.wireOrder) Arrange(fields, declaration.wireOrder);

    sentCount = fields.size();
    if (sentCount > MostFields) throw OperationException(name + " has too many fields");
    fields.insert(fields.end(), kept.begin(), kept.end());
    Number(declaration.retired);
}

void RecordTable::Number(std::span<const int> retired) {
    byNumber.push_back(nullptr);
    for (size_t i = 0; i < sentCount; ++i) {
        while (std::find(retired.begin(), retired.end(), int(byNumber.size())) != retired.end())
            byNumber.push_back(nullptr);
        fields[i].tag = WireTag(int(byNumber.size()), WireTypeOf(*fields[i].type));
        byNumber.push_back(&fields[i]);
    }
}

void RecordTable::SetDefaults(Record& record) const {
    if (base) base->SetDefaults(record);
    if (setDefaults) setDefaults(record);
}

Ref<Record> RecordTable::MakeNew() const {
    Ref<Record> record(makeBlank());
    SetDefaults(*record);
    return record;
}

static auto& TablesByName() {
    static auto& tables = *new std::unordered_map<std::string, const RecordTable*>;
    return tables;
}

void RegisterTables(std::initializer_list<const RecordTable*> tables) {
    for (auto table : tables) TablesByName().emplace(table->name, table);
}

const RecordTable* FindTable(const std::string& name) {
    auto found = TablesByName().find(name);
    return found == TablesByName().end() ? nullptr : found->second;
}

}
