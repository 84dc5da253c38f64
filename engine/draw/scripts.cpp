#include "engine/draw/scripts.h"
#include <algorithm>
#include <cctype>
#include <unicode/brkiter.h>
#include <unicode/ubidi.h>

namespace Engine {

// Most letters decide, so that a sentence of the game may begin with any player's name.
static bool IsFromRight(const std::string& text) {
    auto count = [&](auto matches) { return std::count_if(text.begin(), text.end(), matches); };
    auto letters = count([](unsigned char byte) { return std::isalpha(byte) || byte >= 0xc3; });
    return count([](unsigned char byte) { return byte >= 0xd7 && byte <= 0xdf; }) * 2 > letters;
}

static icu::UnicodeString WithWordEnds(const icu::UnicodeString& text) {
    auto status = U_ZERO_ERROR;
    static auto& ends = *icu::BreakIterator::createLineInstance(icu::Locale::getRoot(), status);
    ends.setText(text);
    icu::UnicodeString marked;
    for (int from = 0, end; (end = ends.next()) != ends.DONE; from = end) {
        if (from && text[from - 1] > ' ') marked += u'\u200b';
        marked.append(text, from, end - from);
    }
    return marked;
}

void ForEachDirection(const std::string& text, const std::function<void(std::string_view run, int level)>& use) {
    // Nearly every text needs none of this: its letters come before the Hebrew ones, and its dashes begin with e2.
    auto isOther = [](unsigned char byte) { return byte >= 0xd7 && byte != 0xe2; };
    if (std::none_of(text.begin(), text.end(), isOther)) return use(text, 0);

    auto letters = WithWordEnds(icu::UnicodeString::fromUTF8(text));
    auto status = U_ZERO_ERROR;
    icu::LocalUBiDiPointer order(ubidi_open());
    ubidi_setPara(order.getAlias(), letters.getBuffer(), letters.length(), IsFromRight(text), nullptr, &status);
    for (int from = 0, to; from < letters.length(); from = to) {
        UBiDiLevel level;
        ubidi_getLogicalRun(order.getAlias(), from, &to, &level);
        std::string run;
        use(letters.tempSubStringBetween(from, to).toUTF8String(run), level);
    }
}

}
