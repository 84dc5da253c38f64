#pragma once
#include <functional>
#include <nlohmann/json.hpp>
#include "base/json/json.h"
#include "base/values/record_table.h"

namespace Server {

using Json = nlohmann::ordered_json;

// A file below server/data, as it is.
Json ReadData(const std::string& file);

// A text in the data may stand for something else, which this puts there:
//
//     "@profile.json"   what that file holds
//     "@now", "@now+2h", "@now-30m"   the time in milliseconds since 1970, with an offset in d, h, m or s
//     "@midnight"       when the next day begins, in milliseconds
//     "@month"          when the next month begins
//     "@seconds"        the time in seconds
//     "$friendId"       the field of that name in the request
void FillIn(Json& json, const Json& request = {});

// A test may let the server be another one, with more treasures, say, or with other words: this changes what a player
// begins with and all tables of the game.
inline std::function<void(Json& player)> habits;

// The record that the JSON describes. What that leaves out is 0, false or empty.
Ref<Record> ReadRecord(const Json& json, const RecordTable& (*table)(), JsonItems items = JsonItems::All);
template <class R> Ref<R> ReadRecord(const Json& json, JsonItems items = JsonItems::All) {
    return As<R>(ReadRecord(json, &TableOf<R>, items));
}
// The client passes over what it doesn't know, but in the server's data that is a slip of the pen: this throws.
void CheckNames(const Json& json, const RecordTable& (*table)());

// Times are in milliseconds since 1970.
constexpr int64_t Second = 1000, Minute = 60 * Second, Hour = 60 * Minute, Day = 24 * Hour;
int64_t Now();
int64_t Midnight();  // the next one
int64_t MonthAfter(int64_t time);  // when it begins
// For a client, which counts whole seconds and whose clock may be a little ahead.
inline bool HasCome(int64_t time) { return time <= Now() + 2 * Second; }

}
