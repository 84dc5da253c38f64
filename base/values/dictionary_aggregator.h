#pragma once
#include "base/values/map.h"

namespace Vantrel {

// Several maps seen as one, to read only. It holds the maps themselves, so it shows what is added to them later.
template <class K, class V> class DictionaryAggregator {
public:
    DictionaryAggregator(std::initializer_list<Map<K, V>> dictionaries) : dictionaries(dictionaries) {}

    // The value in the first map that has the key, or none.
    V* Find(const K& key) const {
        for (auto& map : dictionaries)
            if (V* value = map.Find(key)) return value;
        return nullptr;
    }
    V operator[](const K& key) const {  // the same, or a default value
        V* value = Find(key);
        return value ? *value : V();
    }
    bool Contains(const K& key) const { return Find(key); }
    bool Contains(const K& key, const V& value) const {
        return std::any_of(dictionaries.begin(), dictionaries.end(), [&](auto& map) {
            V* own = map.Find(key);
            return own && *own == value;
        });
    }
    int Count() const {  // a key of two maps counts twice
        int count = 0;
        for (auto& map : dictionaries) count += map.Count();
        return count;
    }

private:
    std::vector<Map<K, V>> dictionaries;
};

}
