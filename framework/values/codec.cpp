#include "framework/values/codec.h"
#include "framework/values/memory.h"
#include "framework/values/record_table.h"

namespace Vantrel {

static bool IsNoPoint(Vector2 point) {
    float x = point.x + 10000, y = point.y + 10000;
    return x * x + y * y < 1e-10f;
}

static void WritePoint(WireWriter& out, Vector2 point) {
    if (IsNoPoint(point)) return out.Varint(0);
    out.Raw(&point.y, 4);
    out.Varint(WireTag(2, WireType::Fixed32));
    out.Raw(&point.x, 4);
    out.Varint(WireTag(1, WireType::Fixed32));
    out.Varint(10);
}

// An empty one is no point; the point (0, 0) is always written in full.
static Vector2 ReadPoint(WireReader& in) {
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

static void WriteFields(WireWriter& out, const RecordTable& table, const char* record);

void WriteRecord(WireWriter& out, const RecordTable& table, const Record* record) {
    size_t end = out.Size();
    if (record) WriteFields(out, table, MemoryOf(*record));
    out.Length(end);
}

void WriteValue(WireWriter& out, const ValueType& type, const void* value) {
    switch (type.kind) {
        case Kind::Bool: return out.Varint(Load<bool>(value));
        case Kind::Int: return out.Varint(int64_t(Load<int>(value)));
        case Kind::SInt: {
            int number = Load<int>(value);
            return out.Varint(uint32_t(number) << 1 ^ uint32_t(number >> 31));
        }
        case Kind::Long: return out.Varint(Load<int64_t>(value));
        case Kind::Float: return out.Raw(value, 4);
        case Kind::Double: return out.Raw(value, 8);
        case Kind::Text: {
            auto& text = *static_cast<const String*>(value);
            if (text.IsNull()) throw NullException("an absent text can't be sent");
            out.Raw(text.c_str(), text.size());
            return out.Varint(text.size());
        }
        case Kind::Point: return WritePoint(out, Load<Vector2>(value));
        case Kind::Enumeration: {
            int number = Load<int>(value);
            return out.Varint(unsigned(number) < unsigned(type.count) ? number : -1ll);
        }
        case Kind::Record: return WriteRecord(out, type.table(), RecordAt(value));
        case Kind::List:
        case Kind::Map: throw OperationException("a list or map travels only as a record's field");
    }
}

static void WriteField(WireWriter& out, const RecordField& field, const char* value) {
    auto& type = *field.type;
    if (type.kind == Kind::List) {
        if (type.isNull(value)) return;
        auto items = type.items(value);
        for (size_t i = items.count; i-- > 0;) {
            WriteValue(out, *type.item, items.first + i * type.stride);
            out.Varint(field.tag);
        }
    } else if (type.kind == Kind::Map) {
        if (type.isNull(value)) return;
        auto entries = type.items(value);
        for (size_t i = entries.count; i-- > 0;) {
            char* entry = entries.first + i * type.stride;
            size_t end = out.Size();
            WriteValue(out, *type.item, entry + type.valueOffset);
            WriteValue(out, *type.key, entry);
            out.Length(end);
            out.Varint(field.tag);
        }
    } else if (type.kind != Kind::Record || RecordAt(value)) {
        WriteValue(out, type, value);
        out.Varint(field.tag);
    }
}

static void WriteFields(WireWriter& out, const RecordTable& table, const char* record) {
    for (auto field = table.fields.end(); field != table.fields.begin();) {
        --field;
        if (field->tag) WriteField(out, *field, record + field->offset);
    }
}

static void ReadField(WireReader& in, const RecordField& field, char* value);

Ref<Record> ReadRecord(WireReader& in, const RecordTable& table) {
    if (!table.makeBlank) throw OperationException(table.name + " is abstract");
    Ref<Record> record(table.makeBlank());
    char* memory = MemoryOf(*record);
    auto part = in.Part();
    while (uint32_t tag = part.Tag()) {
        if (auto field = table.Find(tag)) ReadField(part, *field, memory + field->offset);
        else part.Skip(tag);
    }
    return record;
}

void ReadValue(WireReader& in, const ValueType& type, void* value) {
    // A map's entry may be too short to hold its value, which then stays as it is.
    if (in.AtEnd() && type.kind != Kind::Record && type.kind != Kind::Point) return;
    switch (type.kind) {
        case Kind::Bool: return Store(value, in.Varint() != 0);
        case Kind::Int: return Store(value, int(in.Varint()));
        case Kind::SInt: {
            uint32_t number = uint32_t(in.Varint());
            return Store(value, int(number >> 1 ^ (0 - (number & 1))));
        }
        case Kind::Long: return Store(value, int64_t(in.Varint()));
        case Kind::Float: std::memcpy(value, in.Raw(4), 4); return;
        case Kind::Double: std::memcpy(value, in.Raw(8), 8); return;
        case Kind::Text: *static_cast<String*>(value) = in.Bytes(); return;
        case Kind::Point: return Store(value, ReadPoint(in));
        case Kind::Enumeration: {
            int number = int(in.Varint());
            return Store(value, unsigned(number) < unsigned(type.count) ? number : type.count);
        }
        case Kind::Record: return SetRecord(value, ReadRecord(in, type.table()));
        case Kind::List:
        case Kind::Map: throw OperationException("a list or map travels only as a record's field");
    }
}

static void ReadEntry(WireReader& in, const ValueType& map, char* value) {
    auto entry = in.Part();
    String key;
    ReadValue(entry, *map.key, &key);
    if (key.IsNull()) WireReader::Throw("a map's entry has no key");
    ReadValue(entry, *map.item, map.add(value, &key));
}

// Counts how many fields with this tag follow each other, so that a list makes room once.
static size_t CountRun(WireReader in, uint32_t tag) {
    size_t count = 0;
    do {
        in.Skip(tag);
        ++count;
    } while (in.Tag() == tag);
    return count;
}

static void ReadField(WireReader& in, const RecordField& field, char* value) {
    auto& type = *field.type;
    if (type.kind == Kind::Map) return ReadEntry(in, type, value);
    if (type.kind != Kind::List) return ReadValue(in, type, value);
    size_t count = CountRun(in, field.tag);
    size_t old = type.items(value).count;
    char* item = type.resize(value, old + count) + old * type.stride;
    for (size_t i = 0; i < count; ++i, item += type.stride) {
        if (i) in.Tag();
        ReadValue(in, *type.item, item);
    }
}

static bool AreFieldsEqual(const RecordTable& table, const Record* a, const Record* b) {
    for (auto& field : table.fields) {
        if (!field.tag) continue;
        auto at = [&](const Record* record) { return MemoryOf(*record) + field.offset; };
        if (!AreEqual(*field.type, at(a), at(b))) return false;
    }
    return true;
}

template <class T> static bool AreNumbersEqual(const void* a, const void* b) {
    T x = Load<T>(a), y = Load<T>(b);
    return x == y || (x != x && y != y);
}

static bool AreCollectionsEqual(const ValueType& type, const void* a, const void* b) {
    if (type.isNull(a) || type.isNull(b)) return type.isNull(a) && type.isNull(b);
    auto these = type.items(a), those = type.items(b);
    if (these.count != those.count) return false;
    for (size_t i = 0; i < these.count; ++i) {
        char* item = these.first + i * type.stride;
        char* other = type.kind == Kind::Map ? type.find(b, item) : those.first + i * type.stride;
        if (!other || !AreEqual(*type.item, item + type.valueOffset, other)) return false;
    }
    return true;
}

bool AreEqual(const ValueType& type, const void* a, const void* b) {
    switch (type.kind) {
        case Kind::Float: return AreNumbersEqual<float>(a, b);
        case Kind::Double: return AreNumbersEqual<double>(a, b);
        case Kind::Point: {
            auto x = static_cast<const char*>(a), y = static_cast<const char*>(b);
            return AreNumbersEqual<float>(x, y) && AreNumbersEqual<float>(x + 4, y + 4);
        }
        case Kind::Text: return *static_cast<const String*>(a) == *static_cast<const String*>(b);
        case Kind::Record: {
            auto these = RecordAt(a), those = RecordAt(b);
            return these && those ? AreFieldsEqual(type.table(), these, those) : these == those;
        }
        case Kind::List:
        case Kind::Map: return AreCollectionsEqual(type, a, b);
        default: return std::memcmp(a, b, type.size) == 0;
    }
}

}
