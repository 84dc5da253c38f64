#pragma once
#include "engine/objects/class_table.h"
#include "engine/objects/values.h"

namespace Engine {

class Component;

// What is alike in the tables of all classes, and so isn't compiled anew for each.
ClassTable BeginTable(const Type& type, const ClassTable* base);
void EndTable(ClassTable& table);

// Makes a class's table from its declaration. Only catalogue files instantiate it.
template <class T> struct TableBuilder {
    static ClassTable& Build() {
        static ClassTable table = Make();
        tableOf<T> = &table;  // also of a class that is only a base of those in the catalogue
        return table;
    }

private:
    static ClassTable Make() {
        const ClassTable* base = nullptr;
        if constexpr (requires { typename T::BaseClass; })
            if constexpr (!std::is_same_v<typename T::BaseClass, Object>)
                base = &TableBuilder<typename T::BaseClass>::Build();
        ClassTable table = BeginTable(typeOf<T>, base);
        table.order = T::order;
        table.isWidget = T::isWidget;
        if constexpr (!std::is_abstract_v<T> && std::is_default_constructible_v<T>)
            table.create = [] { return static_cast<Object*>(new T); };
        if constexpr (requires { &T::OnFrame; }) {
            table.stepsFixed = IsOwn(&T::OnFixedStep);
            table.stepsFrame = IsOwn(&T::OnFrame);
            table.stepsLate = IsOwn(&T::OnLateStep);
        }
        T::VisitNeeds(Needs{table.needs});
        T::VisitFields(Fields{table.fields});
        T::VisitCalls(Calls{table.calls});
        EndTable(table);
        return table;
    }

    template <class Class> static constexpr bool IsOwn(void (Class::*)()) { return !std::is_same_v<Class, Component>; }
    template <auto member> using TypeOfField = std::remove_reference_t<decltype(std::declval<T&>().*member)>;

    struct Visitor {
        template <class Owner> static constexpr bool isFor = std::is_same_v<Owner, T>;
    };

    struct Needs : Visitor {
        std::vector<Need>& needs;
        explicit Needs(std::vector<Need>& needs) : needs(needs) {}
        template <auto member> void operator()(const char* name, const char* registration) {
            needs.push_back({&typeOf<std::remove_pointer_t<TypeOfField<member>>>, name, registration,
                             [](Object& owner) -> void* { return &(static_cast<T&>(owner).*member); }});
        }
    };

    struct Fields : Visitor {
        std::vector<Field>& fields;
        explicit Fields(std::vector<Field>& fields) : fields(fields) {}
        template <auto member> void operator()(const char* name) {
            fields.push_back({name,
                              [](Object& owner, ValueReader& text) { ReadValue(text, static_cast<T&>(owner).*member); },
                              [](const Object& from, Object& to, const Copies& copies) {
                                  CopyValue(static_cast<const T&>(from).*member, static_cast<T&>(to).*member, copies);
                              }, IsOpen<member>(static_cast<TypeOfField<member>*>(nullptr))});
        }
        template <auto member, class Target> static auto IsOpen(Link<Target>*) {
            return [](const Object& owner) { return !(static_cast<const T&>(owner).*member); };
        }
        template <auto member> static auto IsOpen(void*) -> bool (*)(const Object&) { return nullptr; }
    };

    struct Calls : Visitor {
        std::vector<Call>& calls;
        explicit Calls(std::vector<Call>& calls) : calls(calls) {}
        template <auto method> void operator()(const char* name) {
            calls.push_back({name, [](Object& owner, std::span<const String> arguments) {
                                 CallWith(static_cast<T&>(owner), method, arguments);
                             }});
        }
    };

    template <class Result, class Class, class... Taken>
    static void CallWith(T& owner, Result (Class::*method)(Taken...), std::span<const String> given) {
        [&]<size_t... i>(std::index_sequence<i...>) {
            (owner.*method)(ReadArgument<std::decay_t<Taken>>(i < given.size() ? given[i] : String())...);
        }(std::index_sequence_for<Taken...>());
    }
};

// A subsystem lists its classes in one file, a line each:
//
//     CLASS_CATALOGUE(Shop) {
//         Component<ShopItem>();
//     }
//
// The framework's CATALOGUE adds the lines for services and for objects that others ask for.
class Catalogue {
public:
    explicit Catalogue(const char* file);
    virtual void List() = 0;

    // Content files call it by its class's name, or by another if two classes share theirs.
    template <class T> void Component(std::string_view name = {}) {
        if (!name.empty()) TableBuilder<T>::Build().name = name;
        Enter<T>();
    }

    const char* const file;
    Catalogue* const next;

protected:
    template <class T> const ClassTable& Enter() {
        auto& table = TableBuilder<T>::Build();
        Enter(table);
        return table;
    }
    ~Catalogue() = default;

private:
    static void Enter(const ClassTable& table);
};

#define CLASS_CATALOGUE(name) CATALOGUE_WITH(Engine::Catalogue, name)
#define CATALOGUE_WITH(base, name)                                \
    static struct name##Catalogue final : base {                  \
        name##Catalogue() : base(__FILE__) {}                     \
        void List() override;                                     \
    } name##Classes;                                              \
    void name##Catalogue::List()

}
