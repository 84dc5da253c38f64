#include "base/values/event.h"
#include <mutex>
#include "base/text/type_name.h"

namespace Vantrel {

// One lock serves all events: it is held only while a list is copied or exchanged. Lists that go are released
// after it, since the end of a handler may remove others.
static std::mutex& Lock() {
    static auto& lock = *new std::mutex;  // outlives the events of other static objects
    return lock;
}

EventHandlers::EventHandlers(const EventHandlers& other) : handlers(other.Snapshot()) {}

EventHandlers& EventHandlers::operator=(const EventHandlers& other) {
    Replace(other.Snapshot());
    return *this;
}

void EventHandlers::Clear() { Replace(nullptr); }

bool EventHandlers::HasHandlers() const {
    auto list = Snapshot();
    return list && std::any_of(list->begin(), list->end(), [](auto& one) { return !one->gone || !*one->gone; });
}

std::vector<std::string> EventHandlers::Owners() const {
    std::vector<std::string> owners;
    if (auto list = Snapshot())
        for (auto& one : *list)
            if (!one->gone || !*one->gone) owners.push_back(one->type ? TypeName(*one->type) : "a function");
    return owners;
}

void EventHandlers::Append(EventHandler handler) {
    auto added = std::make_shared<const EventHandler>(std::move(handler));
    auto more = std::make_shared<List>();
    std::shared_ptr<const List> old;
    std::lock_guard lock(Lock());
    if (handlers)
        for (auto& kept : *handlers)
            if (!kept->gone || !*kept->gone) more->push_back(kept);
    more->push_back(std::move(added));
    old = std::exchange(handlers, std::move(more));
}

void EventHandlers::RemoveLatest(const EventHandler& equal) {
    std::shared_ptr<const List> old;
    std::lock_guard lock(Lock());
    if (!handlers) return;
    for (size_t i = handlers->size(); i-- > 0;) {
        if (!(*handlers)[i]->IsSame(equal)) continue;
        auto fewer = std::make_shared<List>(*handlers);
        fewer->erase(fewer->begin() + i);
        old = std::exchange(handlers, std::move(fewer));
        return;
    }
}

std::shared_ptr<const EventHandlers::List> EventHandlers::Snapshot() const {
    std::lock_guard lock(Lock());
    return handlers;
}

void EventHandlers::Exchange(EventHandlers& other) {
    std::lock_guard lock(Lock());
    handlers.swap(other.handlers);
}

void EventHandlers::Replace(std::shared_ptr<const List> list) {
    std::lock_guard lock(Lock());
    handlers.swap(list);
}

}
