#pragma once
#include <functional>
#include <memory>
#include <unordered_map>
#include <vector>
#include "base/values/exceptions.h"
#include "engine/objects/class_table.h"
#include "framework/injection/reference.h"

namespace Vantrel {

class IDependent;

struct ContainerException : Exception { using Exception::Exception; };

// What a field under NEEDS holds: a pointer to the service, or a Reference as it stands.
template <class T> struct InjectedAs { using Type = T*; };
template <class T> struct InjectedAs<Reference<T>> { using Type = Reference<T>; };
template <class T> using Injected = typename InjectedAs<T>::Type;

// The registry of all services. It gives the object that stands for a type (and a name, if several do), and fills
// the fields that a class lists under NEEDS. Objects are made when they are first asked for, with all that they need,
// depth first. An absent name differs from an empty one; a later registration replaces the earlier.
class Container {
public:
    // Objects that are filled but have not heard of it yet, each after all that was made for it.
    using Owed = std::vector<IDependent*>;
    template <class T> using Provider = std::function<Injected<T>(Container&, Owed&)>;

    Container() = default;
    Container(const Container&) = delete;
    ~Container();

    template <class T> void RegisterProvider(Provider<T> provider, String name = {}) {
        providers[{&typeOf<T>, name}] = Storing<T>(std::move(provider));
    }
    // One object, made when it is first asked for, and the types by which it is known.
    struct Face {
        const Type* type;
        void (*store)(Object& object, void* place);
    };
    void RegisterSingleton(Object* (*make)(), std::initializer_list<Face> faces);
    // What all References of a type lead to.
    void RegisterTarget(const Type* reference, std::function<Target::Found()> seek);
    // Handed out as it is: nothing is injected into it.
    template <class T> void RegisterInstance(T* instance, String name = {}) {
        RegisterProvider<T>([instance](Container&, Owed&) { return instance; }, name);
    }
    // Stands in for a type, whatever is registered for it afterwards. Nothing may be registered before.
    template <class T> void Mock(T* instance, String name = {}) {
        AddMock({&typeOf<T>, name}, Storing<T>([instance](Container&, Owed&) { return instance; }));
    }

    template <class T> Injected<T> Resolve(String name = {}) {
        Owed owed;
        auto object = Resolve<T>(owed, name);
        InvokeDelayedOnInjected(owed);
        return object;
    }
    template <class T> Injected<T> Resolve(Owed& owed, String name = {}) {
        Injected<T> object{};
        Provide({&typeOf<T>, name}, &object, owed);
        return object;
    }
    void Create(const Type* type, Owed& owed);  // a singleton, if nobody has needed it yet

    void BuildUpObject(Object& object);
    void BuildUp(Object& object, Owed& owed);
    static void InvokeDelayedOnInjected(const Owed& owed);

    // Makes an object that lives as long as the container. It is in its place before it is filled,
    // so that services can depend on each other in a ring.
    template <class T> void Make(T*& place, Owed& owed) { Fill(*(place = new T), owed); }

private:
    struct Key {
        const Type* type;
        String name;
        bool operator==(const Key&) const = default;
    };
    struct KeyHash {
        size_t operator()(const Key& key) const {
            return std::hash<const void*>()(key.type) ^ std::hash<String>()(key.name);
        }
    };
    using Store = std::function<void(void* place, Container&, Owed&)>;

    template <class T> static Store Storing(Provider<T> provider) {
        return [provider = std::move(provider)](void* place, Container& container, Owed& owed) {
            *static_cast<Injected<T>*>(place) = provider(container, owed);
        };
    }
    void Fill(Object& newObject, Owed& owed);
    void AddMock(Key key, Store store);
    void Provide(const Key& key, void* place, Owed& owed);

    std::unordered_map<Key, Store, KeyHash> providers, mocks;
    std::vector<std::unique_ptr<Object>> objects;
};

}
