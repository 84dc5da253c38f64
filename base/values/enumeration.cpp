#include "base/values/enumeration.h"
#include <algorithm>
#include <charconv>

namespace Vantrel {

// Reads "Left, Center = 5, Right". The result lives as long as the program.
const std::vector<EnumMember>& ReadMembers(const char* text) {
    auto& members = *new std::vector<EnumMember>;
    std::string_view rest = text;
    int next = 0;
    while (!rest.empty()) {
        auto comma = std::min(rest.find(','), rest.size());
        std::string_view member = rest.substr(0, comma);
        rest.remove_prefix(std::min(comma + 1, rest.size()));
        member.remove_prefix(std::min(member.find_first_not_of(' '), member.size()));
        if (auto equals = member.find('='); equals != std::string_view::npos) {
            auto number = member.substr(member.find_first_not_of(' ', equals + 1));
            std::from_chars(number.data(), number.data() + number.size(), next);
        }
        member = member.substr(0, member.find_first_of(" ="));
        members.push_back({member, next++});
    }
    return members;
}

std::string NameOf(std::span<const EnumMember> members, int value) {
    for (auto& member : members)
        if (member.value == value) return std::string(member.name);
    return std::to_string(value);
}

bool IsSameInAnyCase(std::string_view a, std::string_view b) {
    auto lower = [](char c) { return c >= 'A' && c <= 'Z' ? char(c + 32) : c; };
    return std::ranges::equal(a, b, {}, lower, lower);
}

}
