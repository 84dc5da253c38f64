#include "base/text/utf16.h"

namespace Vantrel {

namespace {

// The first half of a pair that the text ends with, or 0. It stands there as three bytes, like any unit.
char32_t PendingHalf(const std::string& text) {
    if (text.size() < 3) return 0;
    auto byte = [&](int back) { return static_cast<unsigned char>(text[text.size() - back]); };
    bool isHalf = byte(3) == 0xed && byte(2) >= 0xa0 && byte(2) < 0xb0;
    return isHalf ? 0xd000 | (byte(2) & 0x3f) << 6 | (byte(1) & 0x3f) : 0;
}

}

void AppendUtf16(std::string& text, char16_t unit) {
    char32_t code = unit;
    char32_t first = unit >= 0xdc00 && unit < 0xe000 ? PendingHalf(text) : 0;
    if (first) {
        text.resize(text.size() - 3);
        code = 0x10000 + ((first - 0xd800) << 10) + (unit - 0xdc00);
    }
    auto tail = [&](int shift) { text += char(0x80 | ((code >> shift) & 0x3f)); };
    if (code < 0x80) text += char(code);
    else if (code < 0x800) text += char(0xc0 | code >> 6), tail(0);
    else if (code < 0x10000) text += char(0xe0 | code >> 12), tail(6), tail(0);
    else text += char(0xf0 | code >> 18), tail(12), tail(6), tail(0);
}

}
