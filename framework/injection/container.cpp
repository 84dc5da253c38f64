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

void Container::RegisterSingleton(Object* (*make)(), std::initializer_list<Face> faces) {
    auto object = std::make_shared<Object*>();
    for (auto& face : faces)
        providers[{face.type, {}}] = [object, make, store = face.store](void* place, Container& container, Owed& owed) {
            if (!*object) container.Fill(*(*object = make()), owed);
            store(**object, place);
        };
}

void Container::RegisterTarget(const Type* reference, std::function<Target::Found()> seek) {
    providers[{reference, {}}] = [target = std::make_shared<Target>(std::move(seek))](void* place, Container&, Owed&) {
        static_cast<AnyReference*>(place)->target = target;
    };
}

void Container::Create(const Type* type, Owed& owed) {
    void* ignored;
    Provide({type, {}}, &ignored, owed);
}

void Container::AddMock(Key key, Store store) {
    Check::True<OperationException>(
        providers.empty(), "You can not mock types when any types are already registered.");
    Check::False<OperationException>(
        mocks.contains(key), "Type {0} with name '{1}' is already mocked", key.type->name, key.name);
    mocks[std::move(key)] = std::move(store);
}

void Container::Provide(const Key& key, void* place, Owed& owed) {
    auto found = mocks.find(key);
    if (found == mocks.end()) {
        found = providers.find(key);
        Check::True<ContainerException>(
            found != providers.end(), "Can't resolve type {0} with name {1}", key.type->name, key.name);
    }
    found->second(place, *this, owed);
}

void Container::BuildUp(Object& object, Owed& owed) {
    auto& table = object.Table();
    for (auto& need : table.needs) {
        try {
            Provide({need.type, {}}, need.place(object), owed);
        } catch (const ContainerException& cause) {
            throw ContainerException("Can't resolve field \"" + std::string(need.name) + "\" of class \"" +
                                     std::string(table.type->name) + "\"\n" + cause.what());
        }
    }
    if (auto* dependent = dynamic_cast<IDependent*>(&object)) owed.push_back(dependent);
}

void Container::BuildUpObject(Object& object) {
    Owed owed;
    BuildUp(object, owed);
    InvokeDelayedOnInjected(owed);
}

void Container::InvokeDelayedOnInjected(const Owed& owed) {
    for (auto* object : owed) object->OnInjected();
}

}
