#include "common/lists/arenas_info_list.h"
#include "base/text/format.h"
#include "base/text/number.h"
#include "common/strings.h"

namespace Kestrova::Client {

void ArenasInfoList::Init(List<Ref<ArenasInfoElement>> arenas) {
    arenasInfoList = arenas;
    for (auto& arena : arenasInfoList) arena->SetInitState();
}

Ref<ArenasInfoElement> ArenasInfoList::GetArenaByKey(const String& key) const {
    return arenasInfoList.Find([&](auto& arena) { return arena->arenaKey == key; });
}

int ArenasInfoList::GetArenaIndex(const String& key) const {
    int position = arenasInfoList.FindIndex([&](auto& arena) { return arena->arenaKey == key; });
    return position < 0 ? -1 : position + 1;
}

int ArenasInfoList::NumberOf(const String& key) {
    constexpr std::string_view before = "arena_";
    std::string_view text = key;
    return text.starts_with(before) ? ToNumber<int>(text.substr(before.size())).value_or(1) : 1;
}

// The texts count from 0.
String ArenasInfoList::NameOf(const String& key) { return Strings::Get(Format("str_arena_{0}_name", NumberOf(key) - 1)); }

}
