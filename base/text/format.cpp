#include "base/text/format.h"
#include <algorithm>
#include <charconv>
#include <cmath>
#include "base/text/number.h"

namespace Vantrel {

template <class T> static std::string ShortestDigits(T value) {
    char digits[400];
    return std::string(digits, std::to_chars(digits, digits + sizeof digits, value, std::chars_format::fixed).ptr);
}
std::string FormatArgument::Digits(float value) { return ShortestDigits(value); }
std::string FormatArgument::Digits(double value) { return ShortestDigits(value); }

static int NumberIn(std::string_view text, int otherwise) {
    int number = text.empty() ? otherwise : ToNumber<int>(text).value_or(-1);
    if (number < 0 || number > 99) throw FormatException("not a number in a format: " + std::string(text));
    return number;
}

// With so many digits before and behind the point. What is cut off rounds the rest, halves away from zero; they are
// halves as the player would write them, so 2.675 is one although no double is as much.
static std::string Rounded(std::string digits, size_t leastBefore, size_t leastBehind, size_t mostBehind) {
    bool isNegative = digits[0] == '-';
    digits.erase(0, isNegative);
    auto point = std::min(digits.find('.'), digits.size());
    auto behind = digits.substr(std::min(point + 1, digits.size()));
    bool goesUp = behind.size() > mostBehind && behind[mostBehind] >= '5';
    behind.resize(mostBehind, '0');
    digits = "0" + digits.substr(0, point) + behind;
    if (goesUp) {
        auto last = digits.find_last_not_of('9');
        ++digits[last];
        std::fill(digits.begin() + last + 1, digits.end(), '0');
    }
    isNegative &= digits.find_first_not_of('0') != digits.npos;
    behind = digits.substr(digits.size() - mostBehind);
    digits.resize(digits.size() - mostBehind);
    digits.erase(0, digits.find_first_not_of('0'));
    if (digits.size() < leastBefore) digits.insert(0, leastBefore - digits.size(), '0');
    while (behind.size() > leastBehind && behind.back() == '0') behind.pop_back();
    return (isNegative ? "-" : "") + digits + (behind.empty() ? "" : "." + behind);
}

// The style is what stands behind the colon: D2, F1 or a pattern such as 0.#
static std::string Styled(const FormatArgument& argument, std::string_view style) {
    if (style.empty() || !argument.isNumber || !std::isfinite(argument.number)) return argument.text;
    if (style[0] == 'D') return Rounded(argument.text, NumberIn(style.substr(1), 1), 0, 0);
    if (style[0] == 'F') {
        size_t decimals = NumberIn(style.substr(1), 2);
        return Rounded(argument.text, 1, decimals, decimals);
    }
    if (style.find_first_not_of("0#.") != style.npos) throw FormatException("unknown style: " + std::string(style));
    auto point = std::min(style.find('.'), style.size());
    auto behind = style.substr(std::min(point + 1, style.size()));
    auto zeros = [](std::string_view part) { return size_t(std::count(part.begin(), part.end(), '0')); };
    return Rounded(argument.text, zeros(style.substr(0, point)), zeros(behind), behind.size());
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
