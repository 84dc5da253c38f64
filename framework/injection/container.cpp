#include "framework/injection/container.h"
#include "base/log/check.h"
#include "framework/injection/dependent.h"

namespace Vantrel {

// The last object made goes first: it may use those that were there before it.
Container::~Container() {
    while (!objects.empty()) objects.pop_back();
}

void Container::Fill(Object& newObject, Owed& owed) {
    objects.emplace_back(&newObject);
    BuildUp(newObject, owed);
}

// The object is in its place before it is filled, so that services can depend on each other in a ring.
Container& Container::RegisterSingleton(Object* (*make)(), std::initializer_list<Face> faces, const String& name) {
    auto object = std::make_shared<Object*>();
    for (auto& face : faces)
        providers[{face.type, name}] = [=, store = face.store](void* field, Container& container, Owed& owed) {
            if (!*object) container.Fill(*(*object = make()), owed);
            if (field) store(**object, field);
            return *object;
        };
    return *this;
}

Container& Container::RegisterReference(const Type* type, const AnyReference& reference, const String& name) {
    providers[{type, name}] = [reference](void* field, Container&, Owed&) -> Object* {
        if (field) *static_cast<AnyReference*>(field) = reference;
        return nullptr;
    };
    return *this;
}

void Container::AddMock(Key key, Provider provider) {
    Check::True<OperationException>(
        providers.empty(), "You can not mock types when any types are already registered.");
    Check::False<OperationException>(
        mocks.contains(key), "Type {0} with name '{1}' is already mocked", key.type->name, key.name);
    mocks[std::move(key)] = std::move(provider);
}

const Container::Provider* Container::Find(const Providers& among, const Key& key) {
    auto found = among.find(key);
    return found == among.end() ? nullptr : &found->second;
}

const Container::Provider& Container::GetProvider(const Key& key) const {
    if (auto* mock = TryGetMock(key)) return *mock;
    if (auto* provider = TryGetProvider(key)) return *provider;
    throw ContainerException(Log::Format("Can't resolve type {0} with name {1}", key.type->name, key.name));
}

Object* Container::Resolve(const Type* type, Owed& owed, String name) {
    return GetProvider({type, name})(nullptr, *this, owed);
}

void Container::Provide(const Need& need, Object& owner, Owed& owed) {
    auto name = need.registration ? String(need.registration) : String();
    GetProvider({need.type, name})(need.place(owner), *this, owed);
}

static void AddTo(Container::Owed& owed, Object& object) {
    if (auto* dependent = dynamic_cast<IDependent*>(&object)) owed.push_back(dependent);
}

void Container::BuildUp(Object& object, Owed& owed) {
    auto& table = object.Table();
    for (auto& need : table.needs) {
        try {
            Provide(need, object, owed);
        } catch (const ContainerException& cause) {
            throw ContainerException("Can't resolve field \"" + std::string(need.name) + "\" of class \"" +
                                     std::string(table.type->name) + "\"", std::make_shared<ContainerException>(cause));
        }
    }
    AddTo(owed, object);
}

void Container::BuildUpObject(Object& object) {
    Owed owed;
    BuildUp(object, owed);
    InvokeDelayedOnInjected(owed);
}

void Container::InvokeDelayedOnInjected(const Owed& owed) {
    for (auto* object : owed) object->OnInjected();
}

Routine Container::BuildUpAsync(Object& object, Owed& owed) {
    for (auto& need : object.Table().needs) {
        Provide(need, object, owed);
        co_await NextFrame();
    }
    AddTo(owed, object);
}

Routine Container::ResolveAsync(std::function<void(Object*)> onReady, const Type* type, Owed& owed, String name) {
    onReady(Resolve(type, owed, name));
    co_await NextFrame();
}

}
