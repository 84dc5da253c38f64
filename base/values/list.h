#pragma once
#include <algorithm>
#include <initializer_list>
#include <vector>
#include "base/values/pool.h"
#include "base/values/ref.h"

namespace Vantrel {

[[noreturn]] void ThrowRange(long position, size_t count);
[[noreturn]] void ThrowChanged();

// How items lie in memory. Truth values each have an address, and all Refs are alike, whatever they refer to:
// so one piece of machine code serves all lists and maps of records, which spares half of the building time.
struct BoolItem {
    bool value = false;
    BoolItem(bool value = false) : value(value) {}
    operator bool() const { return value; }
};
template <class T> struct StoredAs { using Type = T; };
template <class T> struct StoredAs<Ref<T>> { using Type = Ref<Shared>; };
template <> struct StoredAs<bool> { using Type = BoolItem; };

template <class Item> struct ListBody : Shared {
    std::vector<Item, PoolAllocator<Item>> items;
    int changes = 0;
};

// Walks over the body of a list or a map, whose items the game sees as another type than they are stored as.
template <class Reference, class Body> class Walk {
public:
    explicit Walk(Body* body) : body(body), changes(body->changes) {}
    Reference operator*() const { return reinterpret_cast<Reference>(body->items[position]); }
    Walk& operator++() {
        if (body->changes != changes) ThrowChanged();
        ++position;
        return *this;
    }
    bool operator!=(std::default_sentinel_t) const { return position < body->items.size(); }

private:
    Body* body;
    int changes;
    size_t position = 0;
};

// A shared, ordered list that may be absent. Copies of a List are the same list; Copy() makes a new one.
// A position outside it throws, and so does walking on after the list has changed.
template <class T> class List {
    using Stored = typename StoredAs<T>::Type;
    using Body = ListBody<Stored>;

public:
    using Reference = std::conditional_t<std::is_same_v<T, bool>, BoolItem, T>&;

    List() noexcept : body(New<Body>()) {}
    List(std::nullptr_t) {}
    List(std::initializer_list<T> items) : List() { body->items.assign(items.begin(), items.end()); }
    explicit List(const std::vector<T>& items) : List() { body->items.assign(items.begin(), items.end()); }

    bool IsNull() const { return !body; }
    int Count() const { return int(body->items.size()); }
    bool IsEmpty() const { return body->items.empty(); }
    Reference operator[](long position) const {
        if (size_t(position) >= body->items.size()) ThrowRange(position, body->items.size());
        return Typed(body->items[position]);
    }
    Reference First() const { return (*this)[0]; }
    Reference Last() const { return (*this)[Count() - 1]; }

    void Add(T item) const { Changed().push_back(std::move(item)); }
    // Adds what is not there yet, and tells whether it did.
    bool AddIfMissed(T item) const {
        if (Contains(item)) return false;
        Add(std::move(item));
        return true;
    }
    void AddRange(const List& more) const {
        auto copy = more.body->items;
        auto& items = Changed();
        items.insert(items.end(), copy.begin(), copy.end());
    }
    void Insert(long position, T item) const {
        if (size_t(position) > body->items.size()) ThrowRange(position, body->items.size());
        Changed().insert(body->items.begin() + position, std::move(item));
    }
    void RemoveAt(long position) const {
        (*this)[position];
        Changed().erase(body->items.begin() + position);
    }
    bool Remove(const T& item) const {
        int position = IndexOf(item);
        if (position >= 0) RemoveAt(position);
        return position >= 0;
    }
    template <class Test> int RemoveAll(Test test) const {
        return int(std::erase_if(Changed(), [&](Stored& item) { return test(Typed(item)); }));
    }
    void Clear() const { Changed().clear(); }
    template <class Order> void Sort(Order before) const {
        auto& items = Changed();
        std::stable_sort(items.begin(), items.end(), [&](const Stored& a, const Stored& b) {
            return before(Typed(const_cast<Stored&>(a)), Typed(const_cast<Stored&>(b)));
        });
    }

    int IndexOf(const T& item) const { return FindIndex([&](const T& other) { return other == item; }); }
    bool Contains(const T& item) const { return IndexOf(item) >= 0; }
    template <class Test> int FindIndex(Test test) const {
        auto& items = body->items;
        auto found = std::find_if(items.begin(), items.end(), [&](Stored& item) { return test(Typed(item)); });
        return found == items.end() ? -1 : int(found - items.begin());
    }
    // The first item that passes the test, or a default one.
    template <class Test> T Find(Test test) const {
        int position = FindIndex(test);
        return position < 0 ? T() : T((*this)[position]);
    }

    List Copy() const {
        List copy;
        copy.body->items = body->items;
        return copy;
    }
    // What it holds, as it lies in memory, for code that serves all records.
    auto& Items() const { return body->items; }
    // Two handles are the same when they hold the same list.
    bool IsSame(const List& other) const { return body == other.body; }

    auto begin() const { return Walk<Reference, Body>(&*body); }
    std::default_sentinel_t end() const { return {}; }

private:
    static Reference Typed(Stored& item) { return reinterpret_cast<Reference>(item); }
    auto& Changed() const {
        ++body->changes;
        return body->items;
    }

    Ref<Body> body;
};

}
