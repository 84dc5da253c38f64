#pragma once
#include <span>
#include "base/values/enumeration.h"
#include "base/values/string.h"

namespace Vantrel {

// One value that a text shows.
struct FormatArgument {
    FormatArgument(std::string_view text) : text(text) {}
    FormatArgument(const std::string& text) : text(text) {}
    FormatArgument(const String& text) : text(text.Text()) {}
    FormatArgument(const char* text) : text(text) {}
    FormatArgument(bool value) : text(value ? "True" : "False") {}
    template <Enumeration E> FormatArgument(E value) : text(NameOf(value)) {}
    template <std::integral T> FormatArgument(T value)
        : text(std::to_string(value)), number(double(value)), isNumber(true) {}
    template <std::floating_point T> FormatArgument(T value) : FormatArgument(value, Digits(value)) {}

    std::string text;
    double number = 0;
    bool isNumber = false;

private:
    FormatArgument(double number, std::string text) : text(std::move(text)), number(number), isNumber(true) {}
    static std::string Digits(float value);
    static std::string Digits(double value);
};

// Fills the numbered places of a text: Format("{0} of {1}", 3, 10). "{{" and "}}" are single braces.
// {0:D2} and {0:00} show at least two digits, {0:F1} and {0:0.0} one decimal. A # is a digit that shows only if it
// isn't an idle zero: {0:0.#} gives 2.3 for 2.25 and 2 for 2, {0:#} nothing for 0. A place without an argument throws.
std::string FormatWith(std::string_view format, std::span<const FormatArgument> arguments);

template <class... Args> std::string Format(std::string_view format, const Args&... args) {
    if constexpr (sizeof...(Args) == 0) {
        return FormatWith(format, {});
    } else {
        const FormatArgument arguments[] = {args...};
        return FormatWith(format, arguments);
    }
}

}
