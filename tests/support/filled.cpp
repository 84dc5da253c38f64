#include "tests/support/filled.h"
#include "base/values/memory.h"

using namespace Vantrel;

static void Fill(const ValueType& type, char* value, std::optional<int> number, int depth) {
    static int last = 0;  // so that no two values are the same
    int next = ++last;
    switch (type.kind) {
        case Kind::Bool: return Store(value, true);
        case Kind::Int:
        case Kind::SInt: return Store(value, number.value_or(-next));
        case Kind::Long: return Store(value, int64_t(number.value_or(next)) << 32);
        case Kind::Float: return Store(value, next + 0.5f);
        case Kind::Double: return Store(value, next + 0.5);
        case Kind::Text: *reinterpret_cast<String*>(value) = "text " + std::to_string(next); return;
        case Kind::Point: *reinterpret_cast<Vector2*>(value) = {float(next), next + 0.5f}; return;
        case Kind::Enumeration: return Store(value, type.members()[next % type.members().size()].value);
        case Kind::Record:
            if (depth < 8) SetReference(value, Filled(type.table(), number, depth + 1));
            return;
        case Kind::List: {
            type.renew(value);
            char* items = type.resize(value, 2);
            for (int i = 0; i < 2; ++i) Fill(*type.item, items + i * type.stride, number, depth);
            return;
        }
        case Kind::Map: {
            type.renew(value);
            for (int i = 0; i < 2; ++i) {
                String key;
                Fill(*type.key, reinterpret_cast<char*>(&key), {}, depth);
                Fill(*type.item, type.add(value, &key), number, depth);
            }
            return;
        }
    }
}

Ref<Record> Filled(const RecordTable& table, std::optional<int> number, int depth) {
    auto record = table.MakeNew();
    for (auto& field : table.fields) {
        bool isSquad = std::string_view(field.name).find("quad") != std::string_view::npos;  // of which there are a few
        Fill(*field.type, MemoryOf(*record) + field.offset, isSquad && number ? 1 : number, depth);
    }
    return record;
}
