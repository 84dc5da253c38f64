#include "client/arena/simulation/arenas_list.h"
#include "base/json/json.h"
#include "base/json/parse_json.h"
#include "base/values/make_tables.h"
#include "engine/scenes/resources.h"

namespace Kestrova::Client {

RECORD_TABLES(ArenaInfo)

// Numbers may also be written as texts.
static void TakeNumbers(nlohmann::ordered_json& json) {
    for (auto& [name, value] : json.items()) {
        if (value.is_structured()) TakeNumbers(value);
        if (!value.is_string() || name == "key" || name == "name") continue;
        auto number = nlohmann::ordered_json::parse(value.get<std::string>(), nullptr, false);
        if (number.is_number()) value = number;
    }
}

List<Ref<ArenaInfo>> ArenasList::Read(std::string_view text) {
    auto json = ParseJson(text);
    TakeNumbers(json);
    return FromJson<List<Ref<ArenaInfo>>>(json.dump());
}

ArenasList::ArenasList() : arenas(Read(Resources::Text("arenas.json"))) {}

Ref<ArenaInfo> ArenasList::GetArenaInfoByKey(const String& key) const {
    return arenas.Find([&](auto& arena) { return arena->key == key; });
}

List<String> ArenasList::GetArenasKeys() const {
    List<String> keys;
    for (auto& arena : arenas) keys.Add(arena->key);
    return keys;
}

}
