#pragma once
#include <string>
#include <string_view>

namespace Vantrel {

// The length of a text as every limit of the game counts it: in UTF-16 units, so that most characters are 1
// and emoji are 2.
constexpr int Utf16Length(std::string_view text) {
    int length = 0;
    for (unsigned char byte : text) length += (byte & 0xc0) != 0x80, length += byte >= 0xf0;
    return length;
}

// Appends one UTF-16 unit to UTF-8 text. The second half of a pair joins the first half before it.
void AppendUtf16(std::string& text, char16_t unit);

}
