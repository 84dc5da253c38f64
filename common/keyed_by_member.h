#pragma once
#include "base/log/log.h"
#include "base/values/enumeration.h"
#include "base/values/map.h"
#include "base/values/or_empty.h"

namespace Kestrova {

// The server keys its tables by the names of an enumeration's members. This gives them by the members themselves;
// a name that this client doesn't know is left out and logged: "… Not found squadType {0} in Enum on client".
template <Enumeration E, class V>
Map<E, V> KeyedByMember(const Map<String, V>& named, const LogText& fault = "The server tells of an unknown {0}") {
    Map<E, V> result;
    for (auto& [name, value] : OrEmpty(named)) {
        E member;
        if (TryParse(name, member)) result.Add(member, value);
        else Log::Error(fault, name);
    }
    return result;
}

}
