#pragma once
#include <algorithm>
#include <string>
#include <string_view>

namespace Vantrel {

// Without the blanks, or whatever counts as such, at both ends.
inline std::string Trimmed(std::string_view text, std::string_view blanks = " \t") {
    auto first = std::min(text.find_first_not_of(blanks), text.size());
    return std::string(text.substr(first, text.find_last_not_of(blanks) + 1 - first));
}

}
