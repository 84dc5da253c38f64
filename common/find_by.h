#pragma once
#include "base/values/list.h"

namespace Kestrova::Client {

// The first entry with this value in the field, or none: FindBy(&Item::language, "ru", localeMap).
template <class Entry, class Key>
Ref<Entry> FindBy(Key Entry::*field, const std::type_identity_t<Key>& key, const List<Ref<Entry>>& entries) {
    return entries.Find([&](auto& entry) { return entry.Get()->*field == key; });
}

// The same entry's other field.
template <class Entry, class Key, class Value>
Value FindBy(Key Entry::*field, const std::type_identity_t<Key>& key, const List<Ref<Entry>>& entries,
             Value Entry::*wanted, const std::type_identity_t<Value>& otherwise = {}) {
    auto entry = FindBy(field, key, entries);
    return entry ? entry.Get()->*wanted : otherwise;
}

}
