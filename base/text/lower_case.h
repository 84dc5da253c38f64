#pragma once
#include <algorithm>
#include <string>
#include <string_view>

namespace Vantrel {

// For codes and paths: letters beyond English stay as they are.
inline std::string LowerCase(std::string_view text) {
    std::string lower(text);
    std::transform(text.begin(), text.end(), lower.begin(), [](char c) { return c >= 'A' && c <= 'Z' ? c | 0x20 : c; });
    return lower;
}

}
