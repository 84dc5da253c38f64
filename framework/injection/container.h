#pragma once
#include <functional>
#include <memory>
#include <unordered_map>
#include <vector>
#include "base/values/exceptions.h"
#include "engine/objects/class_table.h"
#include "engine/time/routine.h"
#include "framework/injection/asset.h"
#include "framework/injection/reference.h"

namespace Vantrel {

class IDependent;

struct ContainerException : Exception {
    using Cause = std::shared_ptr<const ContainerException>;
    explicit ContainerException(const std::string& message = "", Cause inner = nullptr)
        : Exception(inner ? message + "\n" + inner->what() : message), message(message), inner(inner) {}

    std::string message;  // without those of its causes, which what() tells as well
    Cause inner;
};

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

    Container() = default;
    Container(const Container&) = delete;
    ~Container();

    // Registrations give the container back, so that others can follow. A T is known by its own type, or instead by
    // those that are listed after it.

    // Whatever the function gives: Shop* FindShop(Container&, Owed&)
    template <class Known, class... More> Container& RegisterProvider(auto provide, String name = {}) {
        providers[{&typeOf<Known>, name}] = ProviderOf<Known>(provide);
        if constexpr (sizeof...(More) > 0) RegisterProvider<More...>(provide, name);
        return *this;
    }
    // A new object for each who asks.
    template <class T, class Known = T, class... More> Container& RegisterType(String name = {}) {
        return RegisterProvider<Known, More...>(&Container::Make<T>, name);
    }
    // The record at this path below content/, read anew for each who asks.
    template <class T, class Known = T, class... More> Container& RegisterAsset(String path, String name = {}) {
        auto complaint = "Can't load asset of type " + std::string(typeOf<T>.name) + ": \"" + path.Text() + "\"";
        return RegisterProvider<Known, More...>([=, assets = std::vector<Ref<T>>()](Container&, Owed&) mutable {
            return assets.emplace_back(ReadAsset<T>(path, {}, complaint)).Get();
        }, name);
    }
    // Handed out as it is: nothing is injected into it.
    template <class T, class Known = T, class... More> Container& RegisterInstance(T* instance, String name = {}) {
        return RegisterProvider<Known, More...>([instance](Container&, Owed&) { return instance; }, name);
    }
    // One object, made when it is first asked for, and the types by which it is known.
    struct Face {
        const Type* type;
        void (*store)(Object& object, void* field);
    };
    Container& RegisterSingleton(Object* (*make)(), std::initializer_list<Face> faces, const String& name = {});
    // What all fields of this type of Reference hold.
    Container& RegisterReference(const Type* type, const AnyReference& reference, const String& name = {});

    // Mocks stand in for a type, whatever is registered for it afterwards. Nothing may be registered before.
    template <class T> void RegisterMockProvider(auto provide, String name = {}) {
        AddMock({&typeOf<T>, name}, ProviderOf<T>(provide));
    }
    template <class T> void Mock(T* instance, String name = {}) {
        RegisterMockProvider<T>([instance](Container&, Owed&) { return instance; }, name);
    }
    template <class T, class Mocking> void Mock(String name = {}) {  // a new one for each who asks
        RegisterMockProvider<T>(&Container::Make<Mocking>, name);
    }

    template <class T> Injected<T> Resolve(String name = {}) {
        Owed owed;
        auto object = Resolve<T>(owed, name);
        InvokeDelayedOnInjected(owed);
        return object;
    }
    template <class T> Injected<T> Resolve(Owed& owed, String name = {}) {
        Injected<T> object{};
        GetProvider({&typeOf<T>, name})(&object, *this, owed);
        return object;
    }
    // For a type that only the running game knows. None if what stands for it is no Object.
    Object* Resolve(const Type* type, Owed& owed, String name = {});

    void BuildUpObject(Object& object);
    void BuildUp(Object& object, Owed& owed);
    static void InvokeDelayedOnInjected(const Owed& owed);

    // The same over several frames. Whoever starts it keeps what it hands over, and makes the owed calls at its end.
    Routine ResolveAsync(std::function<void(Object*)> onReady, const Type* type, Owed& owed, String name = {});
    Routine BuildUpAsync(Object& object, Owed& owed);

    struct Key {
        const Type* type;
        String name;
        bool operator==(const Key&) const = default;
    };
    // Fills a field of the key's type, if there is one, and gives the object.
    using Provider = std::function<Object*(void* field, Container&, Owed&)>;
    const Provider* TryGetMock(const Key& key) const { return Find(mocks, key); }  // or none
    const Provider* TryGetProvider(const Key& key) const { return Find(providers, key); }
    const Provider& GetProvider(const Key& key) const;  // the mock, if there is one; throws if there is neither

private:
    struct KeyHash {
        size_t operator()(const Key& key) const {
            return std::hash<const void*>()(key.type) ^ std::hash<String>()(key.name);
        }
    };
    using Providers = std::unordered_map<Key, Provider, KeyHash>;

    template <class T> static Provider ProviderOf(auto provide) {
        return [provide](void* field, Container& container, Owed& owed) mutable -> Object* {
            auto object = provide(container, owed);
            if (field) *static_cast<Injected<T>*>(field) = object;
            if constexpr (std::is_convertible_v<decltype(object), Object*>) return object;
            else return nullptr;
        };
    }
    template <class T> static T* Make(Container& container, Owed& owed) {
        auto* object = new T;
        container.Fill(*object, owed);
        return object;
    }
    void Fill(Object& newObject, Owed& owed);  // which lives as long as the container
    void Provide(const Need& need, Object& owner, Owed& owed);
    void AddMock(Key key, Provider provider);
    static const Provider* Find(const Providers& among, const Key& key);

    Providers providers, mocks;
    std::vector<std::unique_ptr<Object>> objects;
};

}
