#pragma once
#include <span>
#include <string_view>
#include <type_traits>
#include <vector>
#include "base/values/exceptions.h"

namespace Vantrel {

// ENUM(Lane, Left, Center, Right) declares an enumeration that knows its members' names at run time.
// Its last member None, which ENUM adds, is the count of the others, and -1 on the wire.
// Inside a class write MEMBER_ENUM. An enumeration that never travels and has no None, or numbers
// of its own, is a PLAIN_ENUM or MEMBER_PLAIN_ENUM: PLAIN_ENUM(Depth, Ground = 10, Air = 50).
#define ENUM(name, ...) ENUM_WITH(, name, __VA_ARGS__, None)
#define MEMBER_ENUM(name, ...) ENUM_WITH(friend, name, __VA_ARGS__, None)
#define PLAIN_ENUM(name, ...) ENUM_WITH(, name, __VA_ARGS__)
#define MEMBER_PLAIN_ENUM(name, ...) ENUM_WITH(friend, name, __VA_ARGS__)
#define ENUM_WITH(friendly, name, ...)         \
    enum class name : int { __VA_ARGS__ };     \
    friendly constexpr const char* MembersOf(name) { return #__VA_ARGS__; }

template <class E> concept Enumeration = std::is_enum_v<E> && requires(E e) { MembersOf(e); };

struct EnumMember {
    std::string_view name;
    int value;
};

// Every member in order of declaration.
const std::vector<EnumMember>& ReadMembers(const char* members);
template <Enumeration E> std::span<const EnumMember> Members() {
    static const auto& members = ReadMembers(MembersOf(E()));
    return members;
}

// The member's name; a number that is no member gives its digits.
std::string NameOf(std::span<const EnumMember> members, int value);
template <Enumeration E> std::string NameOf(E value) { return NameOf(Members<E>(), int(value)); }

// Finds a member by its exact name.
template <Enumeration E> bool TryParse(std::string_view name, E& value) {
    for (auto& member : Members<E>())
        if (member.name == name) return value = E(member.value), true;
    return false;
}
// The same, whatever the case of its letters.
bool IsSameInAnyCase(std::string_view a, std::string_view b);
template <Enumeration E> bool TryParseAnyCase(std::string_view name, E& value) {
    for (auto& member : Members<E>())
        if (IsSameInAnyCase(member.name, name)) return value = E(member.value), true;
    return false;
}
template <Enumeration E> E Parse(std::string_view name) {
    E value;
    if (!TryParse(name, value)) throw ArgumentException("no member is called " + std::string(name));
    return value;
}

template <class E> concept HasNone = Enumeration<E> && requires { E::None; };

}
