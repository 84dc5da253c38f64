#pragma once
#include <initializer_list>
#include <unordered_map>
#include <vector>
#include "framework/values/list.h"
#include "framework/values/string.h"

namespace Vantrel {

[[noreturn]] void ThrowKey(const char* fault);

// A shared map that may be absent and keeps its entries in the order in which they were added.
// Copies of a Map are the same map. Adding a key twice throws, and so does reading a key that is not there.
template <class K, class V> class Map {
public:
    struct Entry {
        K key;
        V value;
    };

private:
    struct Body : Shared {
        std::vector<Entry> entries;
        std::unordered_map<K, size_t> positions;  // only once a walk over the entries would be slower
        int changes = 0;

        int Find(const K& key) const {
            if (entries.size() > Few) {
                auto found = positions.find(key);
                return found == positions.end() ? -1 : int(found->second);
            }
            for (size_t i = 0; i < entries.size(); ++i)
                if (entries[i].key == key) return int(i);
            return -1;
        }
        void Index() {
            positions.clear();
            if (entries.size() <= Few) return;
            for (size_t i = 0; i < entries.size(); ++i) positions.emplace(entries[i].key, i);
        }
    };
    static constexpr size_t Few = 8;

public:
    Map() : body(New<Body>()) {}
    Map(std::nullptr_t) {}
    Map(std::initializer_list<Entry> entries) : Map() {
        for (auto& entry : entries) Add(entry.key, entry.value);
    }

    bool IsNull() const { return !body; }
    int Count() const { return int(body->entries.size()); }
    bool IsEmpty() const { return body->entries.empty(); }
    bool Contains(const K& key) const { return body->Find(key) >= 0; }
    V& operator[](const K& key) const {
        V* value = Find(key);
        if (!value) ThrowKey("the map has no such key");
        return *value;
    }
    // The value under the key, or none.
    V* Find(const K& key) const {
        int position = body->Find(key);
        return position < 0 ? nullptr : &body->entries[position].value;
    }
    // The value under the key, or what stands for a missing one.
    V Get(const K& key, V missing = V()) const {
        V* value = Find(key);
        return value ? *value : missing;
    }

    void Add(K key, V value) const {
        if (Contains(key)) ThrowKey("the map has this key already");
        ++body->changes;
        body->entries.push_back({std::move(key), std::move(value)});
        size_t count = body->entries.size();
        if (count == Few + 1) body->Index();
        else if (count > Few) body->positions.emplace(body->entries.back().key, count - 1);
    }
    // Replaces the value under the key, or adds it.
    void Set(const K& key, V value) const {
        if (V* old = Find(key)) *old = std::move(value);
        else Add(key, std::move(value));
    }
    bool Remove(const K& key) const {
        int position = body->Find(key);
        if (position < 0) return false;
        ++body->changes;
        body->entries.erase(body->entries.begin() + position);
        body->Index();
        return true;
    }
    void Clear() const {
        ++body->changes;
        body->entries.clear();
        body->positions.clear();
    }

    Map Copy() const {
        Map copy;
        copy.body->entries = body->entries;
        copy.body->Index();
        return copy;
    }
    // The plain entries, for code that only reads them.
    const std::vector<Entry>& Items() const { return body->entries; }
    bool IsSame(const Map& other) const { return body == other.body; }

    class Iterator {
    public:
        explicit Iterator(Body* body) : body(body), changes(body->changes) {}
        Entry& operator*() const { return body->entries[position]; }
        Iterator& operator++() {
            if (body->changes != changes) ThrowChanged();
            ++position;
            return *this;
        }
        bool operator!=(std::default_sentinel_t) const { return position < body->entries.size(); }

    private:
        Body* body;
        int changes;
        size_t position = 0;
    };
    Iterator begin() const { return Iterator(&*body); }
    std::default_sentinel_t end() const { return {}; }

private:
    Ref<Body> body;
};

}
