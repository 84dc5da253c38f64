#pragma once
#include "common/data/arena.h"
#include "engine/objects/class_table.h"

namespace Kestrova::Client {

// The ladder of arenas, the first one first.
class ArenasInfoList : public Object {
public:
    CLASS(ArenasInfoList, Object)

    void Init(List<Ref<ArenasInfoElement>> arenas);
    Ref<ArenasInfoElement> GetArenaByKey(const String& key) const;  // none for an unknown key
    int GetArenaIndex(const String& key) const;                     // from 1; -1 for an unknown key

    static int NumberOf(const String& key);   // of "arena_3"; 1 for a key without one
    static String NameOf(const String& key);  // as the player reads it

    List<Ref<ArenasInfoElement>> arenasInfoList = nullptr;
};

}
