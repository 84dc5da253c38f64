#pragma once
#include <cstring>
#include <functional>
#include <memory>
#include <mutex>
#include <vector>
#include "framework/values/mortal.h"
#include "framework/values/ref.h"

namespace Vantrel {

// One lock serves all events: it is held only while a list is copied or exchanged.
std::mutex& EventLock();

// A list of handlers, called in the order in which they were added.
//
//     profile->OnSetRank.Add(this, &RankPanel::ShowRank);
//     profile->OnSetRank.Remove(this, &RankPanel::ShowRank);
//     OnSetRank(args);
//
// The same handler may be in it twice; Remove takes out the latest equal pair of object and method.
// A raise calls the list as it stood when the raise began, and a failing handler ends it. Handlers of
// scene objects that are gone are skipped; a Shared object is kept alive by its handlers.
// Adding and removing are safe from any thread and from inside a handler. A copy has the same handlers.
template <class... Args> class Event {
public:
    Event() = default;
    Event(const Event& other) : handlers(other.Snapshot()) {}
    Event& operator=(const Event& other) {
        Replace(other.Snapshot());
        return *this;
    }

    template <class T, class Result, class Class, class... Taken>
    void Add(T* object, Result (Class::*method)(Taken...)) {
        Append(std::make_shared<Handler>(object, method));
    }
    // A function without an owner stays for as long as the event does.
    void Add(std::function<void(Args...)> function) { Append(std::make_shared<Handler>(std::move(function))); }

    template <class T, class Result, class Class, class... Taken>
    void Remove(T* object, Result (Class::*method)(Taken...)) {
        Handler wanted(object, method);
        std::shared_ptr<const List> old;  // released after the lock: a handler's end may remove others
        std::lock_guard lock(EventLock());
        if (!handlers) return;
        for (size_t i = handlers->size(); i-- > 0;) {
            if (!(*handlers)[i]->IsSame(wanted)) continue;
            auto fewer = std::make_shared<List>(*handlers);
            fewer->erase(fewer->begin() + i);
            old = std::exchange(handlers, std::move(fewer));
            return;
        }
    }
    void Clear() { Replace(nullptr); }
    bool HasHandlers() const {
        auto list = Snapshot();
        return list && !list->empty();
    }

    void operator()(Args... args) const {
        auto list = Snapshot();
        if (!list) return;
        for (auto& handler : *list)
            if (!handler->gone || !*handler->gone) handler->call(args...);
    }

private:
    struct Handler {
        template <class T, class Method> Handler(T* target, Method method) : object(target) {
            static_assert(sizeof method <= sizeof this->method);
            std::memcpy(this->method, &method, sizeof method);
            if constexpr (std::is_base_of_v<Mortal, T>) gone = target->GoneFlag();
            if constexpr (std::is_base_of_v<Shared, T>)
                call = [keep = Ref<T>(target), method](Args... args) { Call(keep.Get(), method, args...); };
            else
                call = [target, method](Args... args) { Call(target, method, args...); };
        }
        explicit Handler(std::function<void(Args...)> function) : call(std::move(function)) {}

        // A method may leave out the event's arguments altogether.
        template <class T, class Method> static void Call(T* target, Method method, Args&... args) {
            if constexpr (std::is_invocable_v<Method, T*, Args&...>) (target->*method)(args...);
            else (target->*method)();
        }
        bool IsSame(const Handler& other) const {
            return object && object == other.object && !std::memcmp(method, other.method, sizeof method);
        }

        const void* object = nullptr;
        char method[2 * sizeof(void*)] = {};
        std::shared_ptr<const bool> gone;
        std::function<void(Args...)> call;
    };
    using List = std::vector<std::shared_ptr<const Handler>>;

    std::shared_ptr<const List> Snapshot() const {
        std::lock_guard lock(EventLock());
        return handlers;
    }
    void Replace(std::shared_ptr<const List> list) {
        std::lock_guard lock(EventLock());
        handlers.swap(list);
    }
    void Append(std::shared_ptr<const Handler> handler) {
        std::shared_ptr<const List> old;
        std::lock_guard lock(EventLock());
        auto more = std::make_shared<List>();
        if (handlers)
            for (auto& kept : *handlers)
                if (!kept->gone || !*kept->gone) more->push_back(kept);
        more->push_back(std::move(handler));
        old = std::exchange(handlers, std::move(more));
    }

    std::shared_ptr<const List> handlers;
};

}
