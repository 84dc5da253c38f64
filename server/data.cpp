#include "server/data.h"
#include <fstream>
#include "base/json/json.h"
#include "base/values/calendar.h"
#include "base/values/memory.h"
#include "engine/time/clock.h"

namespace Server {

// By the game's clock, so that in a test both agree, whatever the day is and however long it takes.
int64_t Now() { return (Engine::Clock::UtcTicks() - DateTime::UnixEpoch) / (TimeSpan::PerSecond / Second); }

int64_t Midnight() { return (Now() / Day + 1) * Day; }

int64_t MonthAfter(int64_t time) {
    return Calendar::StartOfNextMonth(DateTime::FromUnixMilliseconds(time)).UnixSeconds() * Second;
}

// "@now+2h": the time in milliseconds.
static int64_t TimeOf(const std::string& text) {
    static const std::map<char, int64_t> units = {{'d', Day}, {'h', Hour}, {'m', Minute}, {'s', Second}};
    int64_t offset = 0;
    if (text.size() > 4) {
        auto unit = units.find(text.back());
        if (unit == units.end()) throw FormatException("no unit of time in " + text);
        offset = std::stoll(text.substr(4)) * unit->second;
    }
    return Now() + offset;
}

void FillIn(Json& json, const Json& request) {
    if (json.is_structured())
        for (auto& part : json) FillIn(part, request);
    if (!json.is_string()) return;
    auto text = json.get<std::string>();
    if (text.starts_with("$")) json = request.at(text.substr(1));
    else if (text == "@seconds") json = Now() / 1000;
    else if (text == "@midnight") json = Midnight();
    else if (text == "@month") json = MonthAfter(Now());
    else if (text.starts_with("@now")) json = TimeOf(text);
    else if (text.starts_with("@")) FillIn(json = ReadData(text.substr(1)), request);
}

Json ReadData(const std::string& name) {
    std::ifstream file("server/data/" + name);
    if (!file) throw FormatException("server/data has no " + name);
    try {
        return Json::parse(file, nullptr, true, true);
    } catch (const Json::parse_error& failure) {
        throw FormatException(name + ": " + failure.what());
    }
}

// An absent text can't be sent, and nobody should have to write each empty one.
static void GiveTexts(const ValueType& type, char* value) {
    if (type.kind == Kind::Text) {
        auto& text = *reinterpret_cast<String*>(value);
        if (text.IsNull()) text = "";
    } else if (type.kind == Kind::Record) {
        auto record = const_cast<Record*>(RecordAt(value));
        if (!record) return;
        for (auto& field : record->Table().fields) GiveTexts(*field.type, MemoryOf(*record) + field.offset);
    } else if (type.kind == Kind::List || type.kind == Kind::Map) {
        auto items = type.items(value);
        for (size_t i = 0; i < items.count; ++i)
            GiveTexts(*type.item, items.first + i * type.stride + type.valueOffset);
    }
}

static ValueType TypeOf(const RecordTable& (*table)()) {
    return {.kind = Kind::Record, .size = sizeof(Ref<Record>), .table = table};
}

static void CheckNames(const Json& json, const ValueType& type) {
    if (type.kind == Kind::Record && json.is_object()) {
        for (auto& [name, value] : json.items()) {
            auto& fields = type.table().fields;
            auto field = std::ranges::find(fields, name, &RecordField::name);
            if (field == fields.end()) throw FormatException(type.table().name + " has no " + name);
            CheckNames(value, *field->type);
        }
    } else if (type.item && json.is_structured()) {
        for (auto& item : json) CheckNames(item, *type.item);
    }
}

void CheckNames(const Json& json, const RecordTable& (*table)()) { CheckNames(json, TypeOf(table)); }

Ref<Record> ReadRecord(const Json& json, const RecordTable& (*table)(), JsonItems items) {
    Ref<Record> record;
    ReadJson(json.dump(), TypeOf(table), &record, items);
    GiveTexts(TypeOf(table), reinterpret_cast<char*>(&record));
    return record;
}

}
