#include "common/lists/arenas_info_list.h"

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

}
