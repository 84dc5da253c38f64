#include "client/arena/simulation/arenas_list.h"
#include "base/json/json.h"
#include "base/values/make_tables.h"
#include "engine/scenes/resources.h"

namespace Kestrova::Client {

RECORD_TABLES(ArenaInfo)

ArenasList::ArenasList() : arenas(FromJson<List<Ref<ArenaInfo>>>(Resources::Text("arenas.json"))) {}

Ref<ArenaInfo> ArenasList::GetArenaInfoByKey(const String& key) const {
    return arenas.Find([&](auto& arena) { return arena->key == key; });
}

List<String> ArenasList::GetArenasKeys() const {
    List<String> keys;
    for (auto& arena : arenas) keys.Add(arena->key);
    return keys;
}

}
