#include "base/json/json.h"
#include <charconv>
#include <cmath>
#include "base/json/json_converter.h"
#include "base/log/log.h"
#include "base/text/number.h"
#include "base/values/memory.h"
#include "base/values/record_table.h"

namespace Vantrel {

namespace {

using Json = nlohmann::ordered_json;

constexpr int DeepestLevel = 200;

// Names of players come from outside: a broken character there must not keep the rest from being saved.
std::string Print(const Json& json, JsonForm form = JsonForm::Compact) {
    return json.dump(form == JsonForm::Indented ? 2 : -1, ' ', false, Json::error_handler_t::replace);
}

const JsonConverter* Find(const JsonConverters& converters, const RecordTable& type) {
    for (auto* converter : converters)
        if (&converter->Type() == &type) return converter;
    return nullptr;
}

class Writer {
public:
    explicit Writer(const JsonConverters& converters) : converters(converters) {}

    Json Write(const ValueType& type, const void* value) {
        switch (type.kind) {
            case Kind::Bool: return Load<bool>(value);
            case Kind::Int:
            case Kind::SInt: return Load<int>(value);
            case Kind::Long: return Load<int64_t>(value);
            case Kind::Float: return Number(Load<float>(value));
            case Kind::Double: return Number(Load<double>(value));
            case Kind::Text: return Text(*static_cast<const String*>(value));
            case Kind::Enumeration: return NameOf(type.members(), Load<int>(value));
            case Kind::Point: {
                auto point = Load<Vector2>(value);
                return {{"x", Number(point.x)}, {"y", Number(point.y)}};
            }
            case Kind::Record: {
                auto record = RecordAt(value);
                return record ? Write(*record, type.table()) : Json();
            }
            case Kind::List:
            case Kind::Map: return IsAbsent(value) ? Json() : WriteItems(type, type.items(value));
        }
        return {};
    }

    Json Write(const Record& record, const RecordTable& declared) {
        auto* converter = Find(converters, declared);
        if (!converter) return WriteFields(record, declared);
        return converter->Write(record, [&](auto& part) {
            return WriteFields(part, &part == &record ? declared : part.Table());
        });
    }

private:
    Json WriteFields(const Record& record, const RecordTable& declared) {
        if (++level > DeepestLevel) throw OperationException("records hold each other in a ring");
        auto& table = record.Table();
        Json object = Json::object();
        if (&declared != &table) {
            if (!FindTable(table.name)) throw OperationException("RECORD_TABLES has no " + table.name);
            object["$type"] = table.name;
        }
        for (auto& field : table.fields)
            object[field.name] = Write(*field.type, MemoryOf(record) + field.offset);
        --level;
        return object;
    }
    Json WriteItems(const ValueType& type, ValueType::Items items) {
        Json array = type.kind == Kind::List ? Json::array() : Json::object();
        for (size_t i = 0; i < items.count; ++i) {
            char* item = items.first + i * type.stride;
            if (type.kind == Kind::List) array.push_back(Write(*type.item, item));
            else array.emplace(Key(*type.key, item), Write(*type.item, item + type.valueOffset));
        }
        return array;
    }
    std::string Key(const ValueType& type, const void* key) {
        if (type.kind == Kind::Enumeration) return NameOf(type.members(), Load<int>(key));
        if (type.kind == Kind::Int) return std::to_string(Load<int>(key));
        return *static_cast<const String*>(key);
    }

    static Json Text(const String& text) { return text.IsNull() ? Json() : Json(text.Text()); }

    // The shortest digits that give the same number again: 0.1 and not 0.10000000149011612.
    template <class T> static Json Number(T number) {
        if (!std::isfinite(number)) throw FormatException("JSON has no infinite numbers");
        char digits[64];
        *std::to_chars(digits, digits + sizeof digits - 1, number).ptr = 0;
        return std::strtod(digits, nullptr);
    }

    const JsonConverters& converters;
    int level = 0;
};

class Reader {
public:
    Reader(JsonItems items, const JsonConverters& converters)
        : leavesOutBad(items == JsonItems::LeaveOutBad), converters(converters) {}

    void Read(const Json& json, const ValueType& type, void* value) {
        switch (type.kind) {
            case Kind::Bool:
                Expect(json.is_boolean(), json, "true or false");
                return Store(value, json.get<bool>());
            case Kind::Int:
            case Kind::SInt: return Store(value, int(WholeNumber(json, INT32_MIN, INT32_MAX)));
            case Kind::Long: return Store(value, WholeNumber(json, INT64_MIN, INT64_MAX));
            case Kind::Float: return Store(value, float(Number(json)));
            case Kind::Double: return Store(value, Number(json));
            case Kind::Text:
                *static_cast<String*>(value) = json.is_null() ? String() : String(Text(json));
                return;
            case Kind::Enumeration: return Store(value, Member(type, Text(json)));
            case Kind::Point:
                if (json.is_array() && json.size() == 2)
                    return Store(value, Vector2{float(Number(json[0])), float(Number(json[1]))});
                Expect(json.is_object() && json.contains("x") && json.contains("y"), json, "a point with x and y");
                return Store(value, Vector2{float(Number(json["x"])), float(Number(json["y"]))});
            case Kind::Record: return SetReference(value, json.is_null() ? nullptr : ReadRecord(json, type.table()));
            case Kind::List:
            case Kind::Map:
                if (json.is_null()) return SetReference(value, nullptr);
                return type.kind == Kind::List ? ReadList(json, type, value) : ReadMap(json, type, value);
        }
    }

private:
    // A converter's record is read whole or not at all.
    Ref<Record> ReadRecord(const Json& json, const RecordTable& declared) {
        auto* converter = Find(converters, declared);
        if (!converter) return ReadFields(json, declared);
        Reader strict = *this;
        strict.leavesOutBad = false;
        return converter->Read(json, [&](auto& part, auto& type) { return strict.ReadFields(part, type); });
    }

    Ref<Record> ReadFields(const Json& json, const RecordTable& declared) {
        Expect(json.is_object(), json, "an object");
        const RecordTable* table = &declared;
        if (auto name = json.find("$type"); name != json.end()) {
            table = FindTable(Text(*name));
            Expect(table && table->Is(declared), *name, "a " + declared.name);
        }
        Expect(table->makeBlank, json, "a $type");
        Ref<Record> record = table->MakeNew();
        for (auto& field : table->fields) {
            auto member = json.find(field.name);
            if (member != json.end()) TakePart(field.name, *member, *field.type, MemoryOf(*record) + field.offset);
        }
        return record;
    }

    void ReadList(const Json& json, const ValueType& type, void* list) {
        Expect(json.is_array(), json, "a list");
        type.renew(list);
        size_t count = 0;
        for (size_t i = 0; i < json.size(); ++i) {
            char* item = type.resize(list, count + 1) + count * type.stride;
            if (TakePart(std::to_string(i), json[i], *type.item, item)) ++count;
            else type.resize(list, count);
        }
    }

    void ReadMap(const Json& json, const ValueType& type, void* map) {
        Expect(json.is_object(), json, "an object");
        type.renew(map);
        for (auto& [name, item] : json.items()) {
            String text = name;
            alignas(int) char number[sizeof(int)];
            bool isText = type.key->kind == Kind::Text, isEnum = type.key->kind == Kind::Enumeration;
            if (!isText && !Try([&] { Store(number, isEnum ? Member(*type.key, name) : Digits(name)); })) continue;
            void* value = type.add(map, isText ? &text : static_cast<void*>(number));
            if (TakePart(name, item, *type.item, value)) continue;
            Json others = json;
            others.erase(name);
            return ReadMap(others, type, map);  // once more, since a map's entry can't be taken back
        }
    }

    // False when it doesn't fit, and shall be left out.
    bool TakePart(const std::string& name, const Json& json, const ValueType& type, void* value) {
        return Try([&] {
            place.push_back(name);
            Expect(place.size() <= DeepestLevel, json, "less depth");
            Read(json, type, value);
            place.pop_back();
        });
    }
    template <class Action> bool Try(Action action) {
        size_t level = place.size();
        try {
            action();
            return true;
        } catch (const FormatException& fault) {
            if (!leavesOutBad) throw;
            Log::Warning(std::string("Left out: ") + fault.what());
            place.resize(level);
            return false;
        }
    }

    void Expect(bool fits, const Json& json, const std::string& what) const {
        if (fits) return;
        std::string where;
        for (auto& name : place) where += name + "/";
        std::string found = json.is_structured() ? json.type_name() : Print(json);
        throw FormatException(where + " holds " + found.substr(0, 100) + " in place of " + what);
    }

    std::string Text(const Json& json) const {
        Expect(json.is_string(), json, "a text");
        return json.get<std::string>();
    }
    double Number(const Json& json) const {
        Expect(json.is_number(), json, "a number");
        return json.get<double>();
    }
    int64_t WholeNumber(const Json& json, int64_t least, int64_t most) const {
        bool isTooLarge = json.is_number_unsigned() && json.get<uint64_t>() > uint64_t(most);
        Expect(json.is_number_integer() && !isTooLarge, json, "a whole number");
        int64_t number = json.get<int64_t>();
        Expect(number >= least && number <= most, json, "a smaller number");
        return number;
    }
    int Digits(const std::string& text) const {
        auto number = ToNumber<int>(text);
        Expect(number.has_value(), text, "a whole number");
        return *number;
    }
    int Member(const ValueType& type, const std::string& name) const {
        for (auto& member : type.members())
            if (member.name == name) return member.value;
        Expect(false, name, "a member's name");
        return 0;
    }

    bool leavesOutBad;
    const JsonConverters& converters;
    std::vector<std::string> place;
};

}

// Whoever walks over the result needs some of the stack for each level.
nlohmann::ordered_json ParseJson(std::string_view text) {
    try {
        return Json::parse(text, [](int level, Json::parse_event_t, Json&) {
            if (level > 200) throw FormatException("more than 200 levels");
            return true;
        });
    } catch (const Json::parse_error& failure) {
        std::string fault = failure.what();
        throw FormatException(fault.substr(0, fault.find("; last read")));
    }
}

std::string WriteJson(const ValueType& type, const void* value, JsonForm form, const JsonConverters& converters) {
    return Print(Writer(converters).Write(type, value), form);
}

std::string WriteJson(const Record& record, JsonForm form, const JsonConverters& converters) {
    return Print(Writer(converters).Write(record, record.Table()), form);
}

void ReadJson(std::string_view text, const ValueType& type, void* value, JsonItems items,
              const JsonConverters& converters) {
    Reader(items, converters).Read(ParseJson(text), type, value);
}

}
