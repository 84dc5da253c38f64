#include "base/values/codec.h"
#include "base/values/memory.h"
#include "base/values/record_table.h"

// All of this passes along the front, where the bytes written so far begin, and gives back the new one.
// Before it there is always room for all numbers of one record. What has no fixed length sees to that again.
namespace Vantrel {

namespace {

constexpr size_t RoomForNumbers = MostFields * 16;
constexpr uint32_t NoTag = 1;  // where a value stands without one: its byte is taken off again

// Records that lie side by side, as in a list. One alone is a list of one.
char* PutRecords(WireWriter& out, char* front, const RecordTable& table, const void* records, size_t count,
                 uint32_t tag);

bool IsNoPoint(Vector2 point) {
    float x = point.x + 10000, y = point.y + 10000;
    return x * x + y * y < 1e-10f;
}

char* PutPoint(char* front, Vector2 point) {
    if (!IsNoPoint(point)) {
        front = WireWriter::PutRaw(front, &point.y, 4);
        *--front = char(WireTag(2, WireType::Fixed32));
        front = WireWriter::PutRaw(front, &point.x, 4);
        *--front = char(WireTag(1, WireType::Fixed32));
        *--front = 10;
    } else {
        *--front = 0;
    }
    return front;
}

// Most numbers are small, and go in together with their tag.
[[gnu::always_inline]] inline char* PutNumber(char* front, uint64_t number, uint32_t tag) {
    if ((number | tag) >= 0x80) [[unlikely]] return WireWriter::PutVarint(WireWriter::PutVarint(front, number), tag);
    Store(front -= 2, uint16_t(number << 8 | tag));
    return front;
}

[[gnu::always_inline]] inline char* PutText(WireWriter& out, char* front, const String& text, uint32_t tag) {
    if (text.IsNull()) throw NullException("an absent text can't be sent");
    size_t size = text.size();
    front = out.Room(front, size + RoomForNumbers);
    return PutNumber(WireWriter::PutRaw(front, text.c_str(), size), size, tag);
}

// Frequent kinds are asked for first: the processor foresees that better than a jump to one of many places.
[[gnu::always_inline]] inline char* PutValue(WireWriter& out, char* front, Kind kind, const ValueType& type,
                                             const void* value, uint32_t tag) {
    if (kind == Kind::Text) return PutText(out, front, *static_cast<const String*>(value), tag);
    if (kind == Kind::Float) return WireWriter::PutVarint(WireWriter::PutRaw(front, value, 4), tag);
    switch (kind) {
        case Kind::Bool: return PutNumber(front, Load<uint8_t>(value), tag);
        case Kind::Int: return PutNumber(front, int64_t(Load<int>(value)), tag);
        case Kind::Record: return PutRecords(out, front, type.table(), value, 1, tag);
        case Kind::SInt: {
            int number = Load<int>(value);
            return PutNumber(front, uint32_t(number) << 1 ^ uint32_t(number >> 31), tag);
        }
        case Kind::Long: return PutNumber(front, Load<int64_t>(value), tag);
        case Kind::Double: return WireWriter::PutVarint(WireWriter::PutRaw(front, value, 8), tag);
        case Kind::Point: return WireWriter::PutVarint(PutPoint(front, Load<Vector2>(value)), tag);
        case Kind::Enumeration: {
            int number = Load<int>(value);
            return PutNumber(front, unsigned(number) < unsigned(type.count) ? number : -1ll, tag);
        }
        default: throw OperationException("a list or map travels only as a record's field");
    }
}

// Lists of numbers of a fixed length, as most are.
template <class Number> char* PutNumbers(WireWriter& out, char* front, const List<Number>& list, char tag) {
    if (list.IsNull()) return front;
    auto& items = list.Items();
    front = out.Room(front, items.size() * 16 + RoomForNumbers);
    auto first = items.data();
#pragma GCC unroll 2
    for (auto item = first + items.size(); item != first;) {
        front = WireWriter::PutRaw(front, --item, sizeof(Number));
        *--front = tag;
    }
    return front;
}

char* PutList(WireWriter& out, char* front, const RecordField& field, const void* list) {
    auto& type = *field.type;
    Kind kind = type.item->kind;
    if (field.tag < 0x80 && kind == Kind::Float)
        return PutNumbers(out, front, *static_cast<const List<float>*>(list), char(field.tag));
    if (field.tag < 0x80 && kind == Kind::Bool)
        return PutNumbers(out, front, *static_cast<const List<bool>*>(list), char(field.tag));
    auto items = type.items(list);
    if (kind == Kind::Record) return PutRecords(out, front, type.item->table(), items.first, items.count, field.tag);
    front = out.Room(front, items.count * 16 + RoomForNumbers);
    for (char* item = items.first + items.count * type.stride; item != items.first;)
        front = PutValue(out, front, kind, *type.item, item -= type.stride, field.tag);
    return front;
}

char* PutMap(WireWriter& out, char* front, const RecordField& field, const void* map) {
    auto& type = *field.type;
    auto entries = type.items(map);
    for (char* entry = entries.first + entries.count * type.stride; entry != entries.first;) {
        entry -= type.stride;
        size_t end = out.SizeFrom(front);
        front = PutValue(out, front, type.item->kind, *type.item, entry + type.valueOffset, NoTag) + 1;
        front = PutText(out, front, *reinterpret_cast<const String*>(entry), NoTag) + 1;
        front = PutNumber(front, out.SizeFrom(front) - end, field.tag);
    }
    return front;
}

[[gnu::always_inline]] inline char* PutFields(WireWriter& out, char* front, const RecordTable& table,
                                              const char* record) {
    auto first = table.fields.data();
    for (auto field = first + table.sentCount; field != first;) {
        --field;
        const char* value = record + field->offset;
        if (field->kind == Kind::Int) front = PutNumber(front, int64_t(Load<int>(value)), field->tag);
        else if (field->kind < Kind::Record) front = PutValue(out, front, field->kind, *field->type, value, field->tag);
        else if (field->kind == Kind::List) front = PutList(out, front, *field, value);
        else if (field->kind == Kind::Map) front = PutMap(out, front, *field, value);
        else if (RecordAt(value)) front = PutRecords(out, front, field->type->table(), value, 1, field->tag);
    }
    return front;
}

char* PutRecords(WireWriter& out, char* front, const RecordTable& table, const void* records, size_t count,
                 uint32_t tag) {
    front = out.Room(front, RoomForNumbers);
    while (count) {
        size_t end = out.SizeFrom(front);
        auto record = RecordAt(static_cast<const char*>(records) + --count * sizeof(Ref<Record>));
        if (record) front = PutFields(out, front, table, MemoryOf(*record));
        front = out.Room(front, RoomForNumbers);
        front = PutNumber(front, out.SizeFrom(front) - end, tag);
    }
    return front;
}

}

void WriteRecord(WireWriter& out, const RecordTable& table, const Record* record) {
    out.SetFront(PutRecords(out, out.Front(), table, &record, 1, NoTag) + 1);
}

void WriteValue(WireWriter& out, const ValueType& type, const void* value) {
    out.SetFront(PutValue(out, out.Room(out.Front(), RoomForNumbers), type.kind, type, value, NoTag) + 1);
}

}
