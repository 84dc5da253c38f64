#include "framework/data/data_records.h"
#include "base/text/number.h"
#include "base/values/memory.h"
#include "base/values/record_table.h"

namespace Vantrel {

const RecordTable& NoTable() { throw OperationException("a tree of data is no record"); }

static std::string MemberName(const ValueType& type, const void* value) {
    return NameOf(type.members(), Load<int>(value));
}

static String KeyText(const ValueType& type, const void* key) {
    if (type.kind == Kind::Text) return *static_cast<const String*>(key);
    return type.kind == Kind::Int ? std::to_string(Load<int>(key)) : MemberName(type, key);
}

Ref<Data> WriteData(const ValueType& type, const void* value) {
    switch (type.kind) {
        case Kind::Bool: return New<DataBool>(Load<bool>(value));
        case Kind::Int: return New<DataInt>(Load<int>(value));
        case Kind::Float: return New<DataFloat>(Load<float>(value));
        case Kind::Enumeration: return New<DataString>(std::string_view(MemberName(type, value)));
        case Kind::Text: {
            auto& text = *static_cast<const String*>(value);
            return text.IsNull() ? Ref<Data>() : New<DataString>(std::string_view(text));
        }
        case Kind::Record: {
            auto* record = RecordAt(value);
            if (!record) return nullptr;
            if (type.table == &NoTable) return Load<const Data*>(value)->Clone();
            auto table = New<DataTable>();
            for (auto& field : record->Table().fields)
                table->Set(field.name, WriteData(*field.type, MemoryOf(*record) + field.offset));
            return table;
        }
        case Kind::List:
        case Kind::Map: {
            if (IsAbsent(value)) return nullptr;
            auto items = type.items(value);
            Ref<Data> all = type.kind == Kind::List ? Ref<Data>(New<DataArray>()) : Ref<Data>(New<DataTable>());
            for (size_t i = 0; i < items.count; ++i) {
                char* item = items.first + i * type.stride;
                auto node = WriteData(*type.item, item + type.valueOffset);
                if (type.kind == Kind::List) all->Add(node);
                else all->Set(KeyText(*type.key, item), node);
            }
            return all;
        }
        default: return nullptr;
    }
}

static int ReadMember(const ValueType& type, const std::string& name) {
    for (auto& member : type.members())
        if (member.name == name) return member.value;
    throw FormatException("no member is called " + name);
}

static int ReadKey(const ValueType& type, const std::string& text) {
    if (type.kind == Kind::Enumeration) return ReadMember(type, text);
    auto number = ToNumber<int>(text);
    if (!number) throw FormatException("no number: " + text);
    return *number;
}

void ReadData(const Ref<Data>& node, const ValueType& type, void* value) {
    auto found = node->GetDataType();
    bool isNumber = found == DataType::Int || found == DataType::Float;
    switch (type.kind) {
        case Kind::Bool: if (found == DataType::Bool) Store(value, node->AsBool()); break;
        case Kind::Int: if (found == DataType::Int) Store(value, node->AsInt()); break;
        case Kind::Float: if (isNumber) Store(value, node->AsFloat()); break;
        case Kind::Text: if (found == DataType::String) *static_cast<String*>(value) = node->Value(); break;
        case Kind::Enumeration:
            if (found < DataType::Array) Store(value, ReadMember(type, node->Value()));
            break;
        case Kind::Record: {
            if (type.table == &NoTable) SetReference(value, node->Clone());
            if (type.table == &NoTable || found != DataType::Table) break;
            auto record = type.table().MakeNew();
            for (auto& field : type.table().fields)
                if (auto part = node->Get(field.name)) ReadData(part, *field.type, MemoryOf(*record) + field.offset);
            SetReference(value, record);
            break;
        }
        case Kind::List:
            if (found != DataType::Array) break;
            type.renew(value);
            for (int i = 0; i < node->Count(); ++i)
                ReadData(node->Get(i), *type.item, type.resize(value, i + 1) + i * type.stride);
            break;
        case Kind::Map:
            if (found != DataType::Table) break;
            type.renew(value);
            for (auto& [key, item] : As<DataTable>(node)->nodes) {
                String text = key;
                bool isText = type.key->kind == Kind::Text;
                int number = isText ? 0 : ReadKey(*type.key, key);
                ReadData(item, *type.item, type.add(value, isText ? (void*)&text : &number));
            }
            break;
        default: break;
    }
}

}
