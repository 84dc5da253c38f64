#pragma once
#include <cstring>
#include <functional>
#include <memory>
#include <string>
#include <typeinfo>
#include <vector>
#include "base/values/mortal.h"
#include "base/values/ref.h"

namespace Vantrel {

// One handler of an event: an object with its method, or a function without an owner.
struct EventHandler {
    bool IsSame(const EventHandler& other) const {
        return object && object == other.object && !std::memcmp(method, other.method, sizeof method);
    }

    void* object = nullptr;
    const std::type_info* type = nullptr;  // of the object
    char method[2 * sizeof(void*)] = {};
    void (*call)() = nullptr;          // takes this handler and the event's arguments
    std::shared_ptr<const bool> gone;  // of an object that can be
    std::shared_ptr<void> kept;        // the function, or the hold on a shared object
};

// What all events have in common, whatever they tell.
class EventHandlers {
public:
    EventHandlers() = default;
    EventHandlers(const EventHandlers& other);
    EventHandlers& operator=(const EventHandlers& other);

    void Clear();
    bool HasHandlers() const;
    std::vector<std::string> Owners() const;  // the classes of those who listen, for developers

protected:
    using List = std::vector<std::shared_ptr<const EventHandler>>;

    void Append(EventHandler handler);
    void RemoveLatest(const EventHandler& equal);
    std::shared_ptr<const List> Snapshot() const;
    void Exchange(EventHandlers& other);

private:
    void Replace(std::shared_ptr<const List> list);

    std::shared_ptr<const List> handlers;
};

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
template <class... Args> class Event : public EventHandlers {
    using Call = void (*)(const EventHandler&, Args&...);

public:
    template <class T, class Result, class Class, class... Taken>
    void Add(T* object, Result (Class::*method)(Taken...)) {
        if constexpr (std::is_base_of_v<Mortal, T>) AddUntil(object->GoneFlag(), object, method);
        else AddUntil(nullptr, object, method);
    }
    // Until the flag becomes true.
    template <class T, class Result, class Class, class... Taken>
    void AddUntil(std::shared_ptr<const bool> gone, T* object, Result (Class::*method)(Taken...)) {
        EventHandler handler = HandlerOf(object, method);
        handler.call = reinterpret_cast<void (*)()>(Call(&CallMethod<T, decltype(method)>));
        handler.gone = std::move(gone);
        if constexpr (std::is_base_of_v<Shared, T>) handler.kept = std::make_shared<Ref<Shared>>(object);
        Append(std::move(handler));
    }
    // For a handler that may be in the list already: it is called once.
    template <class T, class Method> void AddIfMissed(T* object, Method method) {
        Remove(object, method);
        Add(object, method);
    }
    // A function without an owner stays for as long as the event does, or until the flag becomes true.
    void Add(std::function<void(Args...)> function) { AddUntil(nullptr, std::move(function)); }
    void AddUntil(std::shared_ptr<const bool> gone, std::function<void(Args...)> function) {
        EventHandler handler;
        handler.gone = std::move(gone);
        handler.call = reinterpret_cast<void (*)()>(Call(&CallFunction));
        handler.kept = std::make_shared<std::function<void(Args...)>>(std::move(function));
        Append(std::move(handler));
    }
    template <class T, class Result, class Class, class... Taken>
    void Remove(T* object, Result (Class::*method)(Taken...)) {
        RemoveLatest(HandlerOf(object, method));
    }

    // Moves all handlers out at once: one that is added meanwhile stays for the next time.
    Event Take() {
        Event taken;
        Exchange(taken);
        return taken;
    }
    // An event for each handler, for whoever goes on when one of them fails.
    std::vector<Event> Apart() const {
        std::vector<Event> single;
        if (auto list = Snapshot())
            for (auto& handler : *list) single.emplace_back().Append(*handler);
        return single;
    }

    void operator()(Args... args) const {
        auto list = Snapshot();
        if (!list) return;
        for (auto& handler : *list)
            if (!handler->gone || !*handler->gone) reinterpret_cast<Call>(handler->call)(*handler, args...);
    }

private:
    template <class T, class Method> static EventHandler HandlerOf(T* object, Method method) {
        EventHandler handler;
        static_assert(sizeof method <= sizeof handler.method);
        handler.object = const_cast<std::remove_const_t<T>*>(object);
        handler.type = &typeid(T);
        std::memcpy(handler.method, &method, sizeof method);
        return handler;
    }
    // A method may leave out the event's arguments altogether.
    template <class T, class Method> static void CallMethod(const EventHandler& handler, Args&... args) {
        Method method;
        std::memcpy(&method, handler.method, sizeof method);
        T* object = static_cast<T*>(handler.object);
        if constexpr (std::is_invocable_v<Method, T*, Args&...>) (object->*method)(args...);
        else (object->*method)();
    }
    static void CallFunction(const EventHandler& handler, Args&... args) {
        (*static_cast<std::function<void(Args...)>*>(handler.kept.get()))(args...);
    }
};

}
