#include "base/text/markup.h"
#include "base/values/codec.h"
#include "base/values/memory.h"
#include "base/values/record_table.h"

namespace Vantrel {

namespace {

Ref<Record> TakeRecord(WireReader& in, const RecordTable& table);

// An empty one is no point; the point (0, 0) is always written in full.
Vector2 TakePoint(WireReader& in) {
    auto part = in.Part();
    if (part.AtEnd()) return NoPoint;
    Vector2 point;
    while (uint32_t tag = part.Tag()) {
        if (tag == WireTag(1, WireType::Fixed32)) std::memcpy(&point.x, part.Raw(4), 4);
        else if (tag == WireTag(2, WireType::Fixed32)) std::memcpy(&point.y, part.Raw(4), 4);
        else part.Skip(tag);
    }
    return point;
}

// Whoever sends the start of a tag wants to write in our name.
void TakeText(WireReader& in, String& text) {
    text.Set(in.Bytes());
    if (text.Text().find(TagStart) == std::string::npos) return;
    std::string harmless = text;
    std::replace(harmless.begin(), harmless.end(), TagStart, '<');
    text = harmless;
}

[[gnu::always_inline]] inline void TakeValue(WireReader& in, Kind kind, const ValueType& type, void* value) {
    switch (kind) {
        case Kind::Bool: return Store(value, in.Varint() != 0);
        case Kind::Int: return Store(value, int(in.Varint()));
        case Kind::SInt: {
            uint32_t number = uint32_t(in.Varint());
            return Store(value, int(number >> 1 ^ (0 - (number & 1))));
        }
        case Kind::Long: return Store(value, int64_t(in.Varint()));
        case Kind::Float: std::memcpy(value, in.Raw(4), 4); return;
        case Kind::Double: std::memcpy(value, in.Raw(8), 8); return;
        case Kind::Text: return TakeText(in, *static_cast<String*>(value));
        case Kind::Point: return Store(value, TakePoint(in));
        case Kind::Enumeration: {
            int number = int(in.Varint());
            return Store(value, unsigned(number) < unsigned(type.count) ? number : type.count);
        }
        case Kind::Record: return SetReference(value, TakeRecord(in, type.table()));
        case Kind::List:
        case Kind::Map: break;
    }
    throw OperationException("a list or map travels only as a record's field");
}

// Counts how many fields with this tag follow each other, so that a list makes room once.
size_t CountRun(WireReader in, uint32_t tag) {
    size_t count = 0;
    do {
        if (tag % 8 == uint32_t(WireType::Varint)) in.Varint();
        else in.Skip(tag);
        ++count;
    } while (in.Tag() == tag);
    return count;
}

// Lists of floats are half of what the server sends at login: each takes five bytes, tag and all.
size_t CountFloats(std::string_view bytes, char tag) {
    size_t count = 1;
    while (count * 5 + 4 <= bytes.size() && bytes[count * 5 - 1] == tag) ++count;
    return count;
}

void TakeItems(WireReader& in, const RecordField& field, void* list) {
    auto& type = *field.type;
    Kind kind = type.item->kind;
    bool areFloats = kind == Kind::Float && field.tag < 0x80;
    size_t old = type.items(list).count;
    size_t count = areFloats ? CountFloats(in.Rest(), char(field.tag)) : CountRun(in, field.tag);
    if (kind == Kind::Text)  // an empty one takes twenty times its bytes, too
        for (size_t i = 0; i < count; ++i) in.CountRecord();
    char* item = type.resize(list, old + count) + old * type.stride;
    if (areFloats) {
        const char* bytes = in.Raw(count * 5 - 1);
        for (size_t i = 0; i < count; ++i) std::memcpy(item + i * 4, bytes + i * 5, 4);
        return;
    }
    for (size_t i = 0; i < count; ++i, item += type.stride) {
        if (i) in.Tag();
        TakeValue(in, kind, *type.item, item);
    }
}

// Where the bytes have ended before it, a number or text stays as it is.
void TakeLastValue(WireReader& in, const ValueType& type, void* value) {
    bool isLong = type.kind == Kind::Record || type.kind == Kind::Point;
    if (isLong || !in.AtEnd()) TakeValue(in, type.kind, type, value);
}

void TakeEntry(WireReader& in, const ValueType& type, void* map) {
    auto entry = in.Part();
    if (entry.AtEnd()) WireReader::Throw("a map's entry has no key");
    String key;
    TakeText(entry, key);
    TakeLastValue(entry, *type.item, type.add(map, &key));
}

Ref<Record> TakeRecord(WireReader& in, const RecordTable& table) {
    if (!table.makeBlank) throw OperationException(table.name + " is abstract");
    auto part = in.Part();
    part.CountRecord();
    Ref<Record> record(table.makeBlank());
    char* memory = MemoryOf(*record);
    while (uint32_t tag = part.Tag()) {
        auto field = table.Find(tag);
        if (!field) part.Skip(tag);
        else if (field->kind == Kind::List) TakeItems(part, *field, memory + field->offset);
        else if (field->kind == Kind::Map) TakeEntry(part, *field->type, memory + field->offset);
        else TakeValue(part, field->kind, *field->type, memory + field->offset);
    }
    return record;
}

}

Ref<Record> ReadRecord(WireReader& in, const RecordTable& table) { return TakeRecord(in, table); }

void ReadValue(WireReader& in, const ValueType& type, void* value) { TakeLastValue(in, type, value); }

}
