#pragma once
#include <span>
#include <string_view>
#include <vector>
#include "base/values/for_each.h"
#include "base/values/names.h"
#include "base/values/string.h"

namespace Engine {

// Identity of a type, also of one that is only declared: the same type is the same Type object.
struct Type {
    std::string_view name;  // with its namespaces
};
template <class T> constexpr std::string_view NameOfType() {
    std::string_view text = __PRETTY_FUNCTION__;  // ends in "[with T = Name; ...]" or "[T = Name]"
    text.remove_prefix(text.find("T = ") + 4);
    return text.substr(0, text.find_first_of(";]"));
}
template <class T> inline constexpr Type typeOf = {NameOfType<T>()};

struct ClassTable;
class ValueReader;
struct Copies;

// Base of everything that is made, injected, filled from files or called by name: services, components and the like.
// A class names all that others may do with it once, in its header:
//
//     class ShopController : public BaseBehaviour {
//     public:
//         CLASS(ShopController, BaseBehaviour)
//         NEEDS((ProfileController*) profile, (Reference<SettingsWnd>) settings)  // injected, in this order
//         FIELDS((Link<Text>) title, (bool) isOpen, (float, 0.5f) delay)          // set by content files
//         CALLS(OnClickBuy, OnClickClose)                                         // called by name
//
// and stands in its subsystem's catalogue. The types in NEEDS and FIELDS may be only declared here;
// the catalogue includes the headers of those in FIELDS. What no file sets is 0, none or empty, or what stands behind
// the type.
class Object {
public:
    using Self = Object;
    static constexpr int order = 0;  // components of a lower number wake, begin and step first
    static constexpr bool isWidget = false;  // stands on a canvas: its object has a rectangle

    virtual ~Object() = default;
    virtual const ClassTable& Table() const = 0;

    template <class Visitor> static void VisitNeeds(Visitor&&) {}
    template <class Visitor> static void VisitFields(Visitor&&) {}
    template <class Visitor> static void VisitCalls(Visitor&&) {}
};

struct Need {
    const Type* type;               // of the field: the service for a plain pointer, else the Reference itself
    std::string_view name;
    const char* registration;       // which one, if several are known by this type, or none
    void* (*place)(Object& owner);  // where the field lies; whoever provides `type` knows what to store there
};

struct Field {
    std::string_view name;
    void (*read)(Object& owner, ValueReader& text);
    void (*copy)(const Object& from, Object& to, const Copies& copies);
    bool (*isOpen)(const Object& owner);  // nothing is there yet; only for references to objects of a scene
};

struct Call {
    std::string_view name;
    void (*call)(Object& owner, std::span<const String> arguments);  // missing arguments are empty
};

// Inherited needs and calls stand after the class's own, inherited fields before them.
struct ClassTable {
    std::string_view name;  // as content files write it: without namespaces, unless the catalogue gives another
    const Type* type;
    const ClassTable* base = nullptr;
    Object* (*create)() = nullptr;  // none for a class that is only a base
    std::vector<Need> needs;
    std::vector<Field> fields;
    std::vector<Call> calls;
    int order = 0;
    bool isWidget = false;
    bool stepsFixed = false, stepsFrame = false, stepsLate = false;  // which steps a component has

    bool Is(const ClassTable& other) const {
        for (auto* one = this; one; one = one->base)
            if (one == &other) return true;
        return false;
    }
    const Field* FindField(std::string_view name) const;
    const Call* FindCall(std::string_view name) const;
};

// Filled by the catalogues.
template <class T> inline const ClassTable* tableOf = nullptr;
const ClassTable& KnownTable(const ClassTable* const& table, const Type& type);
template <class T> const ClassTable& TableOfClass() { return KnownTable(tableOf<T>, typeOf<T>); }

// Every class of every catalogue, by catalogue file and then as listed there.
std::span<const ClassTable* const> AllClasses();
const ClassTable* FindClass(std::string_view name);  // or none; throws if two are called that

// Calls an operation that the class lists under CALLS.
void CallByName(Object& object, std::string_view name, std::span<const String> arguments = {});

#define CLASS(name, base)                                                             \
    using Self = name;                                                                \
    using BaseClass = base;                                                           \
    template <class> friend struct TableBuilder;                                      \
    const ClassTable& Table() const override { return TableOfClass<name>(); }

// Each list speaks for the class that holds it, not for those that inherit it.
#define CLASS_PART(part, ...)                                                         \
    template <class Visitor> static void part([[maybe_unused]] Visitor&& visit) {     \
        if constexpr (std::remove_reference_t<Visitor>::template isFor<Self>) { __VA_ARGS__ } \
    }

#define NEEDS(...)                                                                    \
    FOR_EACH(CLASS_NEED, , __VA_ARGS__)                                               \
    CLASS_PART(VisitNeeds, FOR_EACH(CLASS_VISIT_NEED, , __VA_ARGS__))

#define FIELDS(...)                                                                   \
    FOR_EACH(CLASS_FIELD, , __VA_ARGS__)                                              \
    CLASS_PART(VisitFields, FOR_EACH(CLASS_VISIT, , __VA_ARGS__))

#define CALLS(...) CLASS_PART(VisitCalls, FOR_EACH(CLASS_VISIT_CALL, , __VA_ARGS__))

// Behind its type a field may have what it holds at first, and a need the name under which the service is registered.
#define CLASS_SPLIT(type, ...) type, (__VA_ARGS__),  // the name follows
#define CLASS_USE(use, ...) use(__VA_ARGS__)
#define CLASS_FIELD(_, field) CLASS_USE(CLASS_DECLARE_FIELD, CLASS_SPLIT field)
#define CLASS_DECLARE_FIELD(type, preset, name) type name = {FIELD_KEEP preset};
#define CLASS_NEED(_, field) CLASS_USE(CLASS_DECLARE_NEED, CLASS_SPLIT field)
#define CLASS_DECLARE_NEED(type, registration, name) type name = {};
#define CLASS_VISIT_NEED(_, field) CLASS_USE(CLASS_VISIT_ONE_NEED, CLASS_SPLIT field)
#define CLASS_VISIT_ONE_NEED(type, registration, name) \
    visit.template operator()<&Self::name>(#name, {FIELD_KEEP registration});
#define CLASS_VISIT(_, field) visit.template operator()<&Self::FIELD_NAME(field)>(FIELD_TEXT(field));
#define CLASS_VISIT_CALL(_, name) visit.template operator()<&Self::name>(#name);

}
