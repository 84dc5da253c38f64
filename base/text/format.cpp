#include "base/text/format.h"
#include <charconv>
#include "base/text/number.h"

namespace Vantrel {

template <class T> static std::string ShortestDigits(T value) {
    char digits[64];
    return std::string(digits, std::to_chars(digits, digits + sizeof digits, value).ptr);
}
std::string FormatArgument::Digits(float value) { return ShortestDigits(value); }
std::string FormatArgument::Digits(double value) { return ShortestDigits(value); }

static int NumberIn(std::string_view text, int otherwise) {
    int number = text.empty() ? otherwise : ToNumber<int>(text).value_or(-1);
    if (number < 0 || number > 99) throw FormatException("not a number in a format: " + std::string(text));
    return number;
}

static std::string Padded(const std::string& digits, size_t least) {
    bool isNegative = digits.starts_with('-');
    size_t count = digits.size() - isNegative;
    return digits.substr(0, isNegative) + std::string(least > count ? least - count : 0, '0') +
           digits.substr(isNegative);
}

// The style is what stands behind the colon: D2, F1 or 00.
static std::string Styled(const FormatArgument& argument, std::string_view style) {
    if (style.empty() || !argument.isNumber) return argument.text;
    if (style[0] == 'D') return Padded(argument.text, NumberIn(style.substr(1), 1));
    if (style[0] == 'F') {
        char digits[400];
        int length = std::snprintf(digits, sizeof digits, "%.*f", NumberIn(style.substr(1), 2), argument.number);
        return std::string(digits, length);
    }
    if (style.find_first_not_of('0') == std::string_view::npos) return Padded(argument.text, style.size());
    throw FormatException("unknown style in a format: " + std::string(style));
}

std::string FormatWith(std::string_view format, std::span<const FormatArgument> arguments) {
    std::string text;
    while (true) {
        auto brace = format.find_first_of("{}");
        text += format.substr(0, brace);
        if (brace == std::string_view::npos) return text;
        format.remove_prefix(brace);
        if (format.size() > 1 && format[0] == format[1]) {
            text += format[0];
            format.remove_prefix(2);
            continue;
        }
        auto end = format.find('}');
        if (end == 0 || end == std::string_view::npos) throw FormatException("unpaired brace in a format");
        auto place = format.substr(1, end - 1);
        auto colon = std::min(place.find(':'), place.size());
        size_t number = NumberIn(place.substr(0, colon), -1);
        if (number >= arguments.size()) throw FormatException("a format has more places than arguments");
        text += Styled(arguments[number], place.substr(std::min(colon + 1, place.size())));
        format.remove_prefix(end + 1);
    }
}

}
