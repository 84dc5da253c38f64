#pragma once
#include <map>
#include "framework/rpc/method_table.h"

namespace Vantrel {

// Things that have a name and a number and are found by either. Asking for one that isn't there throws.
template <class Info> struct IndexedInfoList {
    std::map<std::string_view, Info> infoByName;
    std::map<int, const Info*> infoByNumber;

    void add(Info info) {
        auto [entry, isNew] = infoByName.try_emplace(info.name, std::move(info));
        if (!isNew || !infoByNumber.emplace(entry->second.number, &entry->second).second)
            throw KeyException(std::string(entry->first) + " has a name or number that is taken");
    }
    const Info& get(std::string_view name) const {
        auto entry = infoByName.find(name);
        if (entry == infoByName.end()) throw KeyException("nothing is called " + std::string(name));
        return entry->second;
    }
    const Info& get(int number) const {
        auto entry = infoByNumber.find(number);
        if (entry == infoByNumber.end()) throw KeyException("nothing has the number " + std::to_string(number));
        return *entry->second;
    }
};

struct ComponentInfo {
    int number;
    std::string_view name;
    IndexedInfoList<MethodInfo> methods;
};

// Every component and method that client and server know by number. It is made when first asked for and
// never changes, so any thread may read it.
const IndexedInfoList<ComponentInfo>& ProtocolRegistry();

}
