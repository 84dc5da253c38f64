#pragma once
#include <utility>
#include "base/values/event.h"
#include "framework/rpc/client_rpc.h"
#include "framework/rpc/empty_args.h"
#include "framework/rpc/string_argument.h"

// What a component of the client does with the calls of the server, a line a call:
//
//     class BattleUser : public Object, public ClientRpc {
//     public:
//         CLASS(BattleUser, Object)
//         HANDLERS(BattleUser)
//         RAISES(MoveToPoint, MoveToPointArgs)  // gives the event OnMoveToPoint, which carries the record
//         RAISES(NullGameController)            // a call without arguments: the event carries nothing
//         RAISES(RestartGame, String)           // a plain text
//         RAISES_WITH(UpdateFowRadius, UpdateFowRadiusArgs, (int) squadId, (float) radius)  // these fields of it
//
//         Event<float> OnSetTickLength;
//         HANDLES(SetParameters, SetParametersArgs)  // void SetParameters(Ref<SetParametersArgs>), written out
//     };
//
// once in its source file, which includes the records: HANDLERS_OF(BattleUser)
// and in the catalogue, with the name by which the server calls it: Singleton<BattleUser>("battleUser")
// The header needs no records of its own namespace; those of another must be declared before the class.
#define HANDLERS(component)                    \
    using Receiver = component;                \
    static constexpr int firstLine = __LINE__; \
    const HandlerTable& Handlers() const override;
#define HANDLERS_OF(component) \
    const HandlerTable& component::Handlers() const { return CollectHandlers<component>(); }

#define RAISES(name, ...)                                            \
    EventOf<void(__VA_OPT__(Carried<struct __VA_ARGS__>))> On##name; \
    HANDLER(handlers.template Add<&Receiver::On##name>(#name))

#define RAISES_WITH(name, record, ...)                                                    \
    using name##Argument = struct record;                                                 \
    EventOf<void(FOR_EACH_LIST(RECORD_PARAMETER, , __VA_ARGS__))> On##name;               \
    HANDLER(handlers.template Add<name##Argument>(#name, [](auto& self, auto& argument) { \
        self.On##name(FOR_EACH_LIST(HANDLER_FIELD, argument, __VA_ARGS__));               \
    }))
#define HANDLER_FIELD(argument, field) argument.FIELD_NAME(field)

#define HANDLES(name, record)                   \
    void name(Carried<struct record> argument); \
    HANDLER(handlers.template Add<&Receiver::name>(#name))

// Each line adds an overload that is found again by the line's number. It is a template, so that nobody
// looks into it before the source file does, where the records are known.
#define HANDLER(...)                                                                            \
    template <class Handlers> static void AddHandler(AtLine<__LINE__>, Handlers& handlers) {    \
        static_assert(__LINE__ - firstLine < LinesOfHandlers, "more lines than are looked at"); \
        __VA_ARGS__;                                                                            \
    }

namespace Vantrel {

template <class Signature> struct EventFor;
template <class... Args> struct EventFor<void(Args...)> { using Type = Event<Args...>; };
template <class Signature> using EventOf = typename EventFor<Signature>::Type;

template <class R> struct CarriedAs { using Type = Ref<R>; };
template <> struct CarriedAs<String> { using Type = String; };
template <class R> using Carried = typename CarriedAs<R>::Type;

template <int Line> struct AtLine {};
constexpr int LinesOfHandlers = 500;

// What an event or a method takes, given the record that arrives.
template <class Member> struct HandlerArgument;
template <class C> struct HandlerArgument<Event<> C::*> {
    using Type = EmptyArgs;
    template <auto member> static void Call(C& component, EmptyArgs&) { (component.*member)(); }
};
template <class C> struct HandlerArgument<Event<String> C::*> {
    using Type = StringArgument;
    template <auto member> static void Call(C& component, StringArgument& argument) {
        (component.*member)(argument.text);
    }
};
template <class C, class R> struct HandlerArgument<Event<Ref<R>> C::*> {
    using Type = R;
    template <auto member> static void Call(C& component, R& argument) { (component.*member)(&argument); }
};
template <class C> struct HandlerArgument<void (C::*)(String)> : HandlerArgument<Event<String> C::*> {};
template <class C, class R> struct HandlerArgument<void (C::*)(Ref<R>)> : HandlerArgument<Event<Ref<R>> C::*> {};

template <class Component> struct HandlerCollector {
    HandlerTable table;

    template <auto member> void Add(const char* name) {
        using Argument = HandlerArgument<decltype(member)>;
        using Type = typename Argument::Type;
        table.push_back({name, &TableOf<Type>, [](ClientRpc& self, Record& argument) {
            Argument::template Call<member>(static_cast<Component&>(self), static_cast<Type&>(argument));
        }});
    }
    template <class R, class Call> void Add(const char* name, Call) {
        table.push_back({name, &TableOf<R>, [](ClientRpc& self, Record& argument) {
            Call()(static_cast<Component&>(self), static_cast<R&>(argument));
        }});
    }

    template <int From, int To> void AddLines() {
        if constexpr (To - From > 1) {
            AddLines<From, (From + To) / 2>();
            AddLines<(From + To) / 2, To>();
        } else if constexpr (requires { Component::AddHandler(AtLine<From>(), *this); }) {
            Component::AddHandler(AtLine<From>(), *this);
        }
    }
};

template <class Component> const HandlerTable& CollectHandlers() {
    static const HandlerTable table = [] {
        HandlerCollector<Component> collector;
        collector.template AddLines<Component::firstLine, Component::firstLine + LinesOfHandlers>();
        return std::move(collector.table);
    }();
    return table;
}

}
