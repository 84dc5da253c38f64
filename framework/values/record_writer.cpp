#include "framework/values/codec.h"
#include "framework/values/memory.h"
#include "framework/values/record_table.h"

// All of this passes along the front, where the bytes written so far begin, and gives back the new one.
// Before it there is always room for all numbers of one record. What has no fixed length sees to that again.
namespace Vantrel {

namespace {

constexpr size_t RoomForNumbers = MostFields * 16;

char* PutRecord(WireWriter& out, char* front, const RecordTable& table, const Record* record);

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

[[gnu::always_inline]] inline char* PutText(WireWriter& out, char* front, const String& text) {
    if (text.IsNull()) throw NullException("an absent text can't be sent");
    front = out.Room(front, text.size() + RoomForNumbers);
    front = WireWriter::PutRaw(front, text.c_str(), text.size());
    return WireWriter::PutVarint(front, text.size());
}

[[gnu::always_inline]] inline char* PutValue(WireWriter& out, char* front, Kind kind, const ValueType& type,
                                             const void* value) {
    switch (kind) {
        case Kind::Bool: return WireWriter::PutRaw(front, value, 1);
        case Kind::Int: return WireWriter::PutVarint(front, int64_t(Load<int>(value)));
        case Kind::SInt: {
            int number = Load<int>(value);
            return WireWriter::PutVarint(front, uint32_t(number) << 1 ^ uint32_t(number >> 31));
        }
        case Kind::Long: return WireWriter::PutVarint(front, Load<int64_t>(value));
        case Kind::Float: return WireWriter::PutRaw(front, value, 4);
        case Kind::Double: return WireWriter::PutRaw(front, value, 8);
        case Kind::Text: return PutText(out, front, *static_cast<const String*>(value));
        case Kind::Point: return PutPoint(front, Load<Vector2>(value));
        case Kind::Enumeration: {
            int number = Load<int>(value);
            return WireWriter::PutVarint(front, unsigned(number) < unsigned(type.count) ? number : -1ll);
        }
        case Kind::Record: return PutRecord(out, front, type.table(), RecordAt(value));
        case Kind::List:
        case Kind::Map: break;
    }
    throw OperationException("a list or map travels only as a record's field");
}

// Lists of numbers of a fixed length, as most are. A tag and its number go in as one word, which may be longer:
// the next writes over the rest, and the last is written to measure.
template <class Number, class Word> char* PutNumbers(char* front, uint32_t tag, ValueType::Items items) {
    front -= items.count * (sizeof(Number) + 1);
    char* next = front;
    const char* last = items.first + (items.count - 1) * sizeof(Number);
#pragma GCC unroll 4
    for (const char* item = items.first; item != last; item += sizeof(Number), next += sizeof(Number) + 1)
        Store(next, Word(Word(Load<Number>(item)) << 8 | tag));
    *next = char(tag);
    std::memcpy(next + 1, last, sizeof(Number));
    return front;
}

char* PutList(WireWriter& out, char* front, const RecordField& field, const void* list) {
    auto& type = *field.type;
    auto items = type.items(list);
    if (!items.count) return front;
    Kind kind = type.item->kind;
    front = out.Room(front, items.count * 16 + RoomForNumbers);
    if (field.tag < 0x80 && kind == Kind::Float) return PutNumbers<uint32_t, uint64_t>(front, field.tag, items);
    if (field.tag < 0x80 && kind == Kind::Bool) return PutNumbers<uint8_t, uint16_t>(front, field.tag, items);
    for (char* item = items.first + items.count * type.stride; item != items.first;) {
        front = PutValue(out, front, kind, *type.item, item -= type.stride);
        front = WireWriter::PutVarint(front, field.tag);
    }
    return front;
}

char* PutMap(WireWriter& out, char* front, const RecordField& field, const void* map) {
    auto& type = *field.type;
    auto entries = type.items(map);
    for (char* entry = entries.first + entries.count * type.stride; entry != entries.first;) {
        entry -= type.stride;
        size_t end = out.SizeFrom(front);
        front = PutValue(out, front, type.item->kind, *type.item, entry + type.valueOffset);
        front = PutText(out, front, *reinterpret_cast<const String*>(entry));
        front = WireWriter::PutVarint(front, out.SizeFrom(front) - end);
        front = WireWriter::PutVarint(front, field.tag);
    }
    return front;
}

char* PutRecord(WireWriter& out, char* front, const RecordTable& table, const Record* record) {
    front = out.Room(front, RoomForNumbers);
    size_t end = out.SizeFrom(front);
    if (record) {
        const char* memory = MemoryOf(*record);
        for (auto field = table.fields.data() + table.sentCount; field != table.fields.data();) {
            --field;
            const char* value = memory + field->offset;
            // Most fields are small numbers, which go in together with their tag.
            if (field->kind == Kind::Int) {
                uint32_t number = Load<uint32_t>(value);
                if ((number | field->tag) < 0x80) {
                    Store(front -= 2, uint16_t(number << 8 | field->tag));
                    continue;
                }
            }
            if (field->kind == Kind::List) {
                front = PutList(out, front, *field, value);
                continue;
            }
            if (field->kind == Kind::Map) {
                front = PutMap(out, front, *field, value);
                continue;
            }
            if (field->kind == Kind::Record && !RecordAt(value)) continue;
            if (field->kind == Kind::Text) front = PutText(out, front, *reinterpret_cast<const String*>(value));
            else front = PutValue(out, front, field->kind, *field->type, value);
            front = WireWriter::PutVarint(front, field->tag);
        }
        front = out.Room(front, RoomForNumbers);
    }
    return WireWriter::PutVarint(front, out.SizeFrom(front) - end);
}

}

void WriteRecord(WireWriter& out, const RecordTable& table, const Record* record) {
    out.SetFront(PutRecord(out, out.Front(), table, record));
}

void WriteValue(WireWriter& out, const ValueType& type, const void* value) {
    out.SetFront(PutValue(out, out.Room(out.Front(), RoomForNumbers), type.kind, type, value));
}

}
