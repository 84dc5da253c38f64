#pragma once
#include <vector>

namespace Engine {

// A list for the length of one call. Its memory is kept for the next one, since battles make thousands in a second.
// Calls may stand inside each other.
template <class T> class Scratch {
public:
    Scratch() {
        if (kept.empty()) return;
        items = std::move(kept.back());
        kept.pop_back();
    }
    ~Scratch() {
        items.clear();
        kept.push_back(std::move(items));
    }
    Scratch(const Scratch&) = delete;

    std::vector<T> items;

private:
    static inline auto& kept = *new std::vector<std::vector<T>>;  // never ends: the last objects still need it
};

}
