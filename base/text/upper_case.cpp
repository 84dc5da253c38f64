#include "base/text/upper_case.h"
#include <wctype.h>
#include "base/text/utf16.h"

namespace Vantrel {

// All letters that come in two sizes take one or two bytes.
std::string UpperCase(std::string_view text) {
    static const locale_t letters = newlocale(LC_CTYPE_MASK, "C.UTF-8", nullptr);
    std::string upper;
    for (size_t i = 0; i < text.size(); ++i) {
        unsigned char byte = text[i];
        if (byte < 0x80) upper += char(towupper_l(byte, letters));
        else if (byte >= 0xc0 && byte < 0xe0 && i + 1 < text.size())
            AppendUtf16(upper, char16_t(towupper_l((byte & 0x1f) << 6 | (text[++i] & 0x3f), letters)));
        else upper += text[i];
    }
    return upper;
}

}
