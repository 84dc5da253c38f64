#include "framework/values/record_table.h"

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

void FieldCollector::Add(const char* name, const void* field, const ValueType* type) {
    RecordField added = {name, 0, uint32_t(static_cast<const char*>(field) - record), type};
    if (areSent) {
        while (std::find(retired.begin(), retired.end(), int(sent.size()) + 1) != retired.end()) sent.emplace_back();
        added.tag = WireTag(int(sent.size()) + 1, WireTypeOf(*type));
        sent.push_back(added);
    } else if (std::none_of(kept.begin(), kept.end(), [&](auto& one) { return one.offset == added.offset; })) {
        kept.push_back(added);  // a derived record shows those of its base again
    }
}

// The order is a list of names: "messageText, userId".
std::vector<RecordField> FieldCollector::Finish(const char* wireOrder) {
    if (wireOrder) {
        std::string order = std::string(" ") + wireOrder + ",";
        auto place = [&](const RecordField& field) { return order.find(std::string(" ") + field.name + ","); };
        std::sort(sent.begin(), sent.end(), [&](auto& a, auto& b) { return place(a) < place(b); });
        for (size_t i = 0; i < sent.size(); ++i) sent[i].tag = WireTag(int(i) + 1, WireType(sent[i].tag & 7));
    }
    sent.insert(sent.end(), kept.begin(), kept.end());
    return std::move(sent);
}

// The compiler writes "Vantrel::RecordTable Vantrel::MakeTable() [with R = Name]", or "[R = Name]".
std::string RecordName(const char* function) {
    std::string text = function;
    auto from = text.find("R = ") + 4;
    return text.substr(from, text.find_first_of(";]", from) - from);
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
