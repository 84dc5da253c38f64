#pragma once
#include <charconv>
#include <optional>
#include <string_view>

namespace Vantrel {

// The number that the text is from its first to its last character, or none: ToNumber<int>("12").
template <class T> std::optional<T> ToNumber(std::string_view text) {
    T number{};
    auto end = text.data() + text.size();
    auto read = std::from_chars(text.data(), end, number);
    return read.ec == std::errc() && read.ptr == end ? std::optional(number) : std::nullopt;
}

}
