#include "common/bad_words.h"
#include <unicode/uchar.h>
#include <unicode/utf8.h>
#include "engine/values/content_lines.h"

namespace Kestrova::Client {

namespace {

// What looks alike counts as one letter, or "sh1t" and a Latin "cyka" would pass.
char32_t Plain(char32_t letter) {
    constexpr std::u32string_view alike = U"0o1i3e4a5s@a$sаaеeёeоoрpсcуyхxкk";
    letter = u_tolower(letter);
    for (size_t i = 0; i < alike.size(); i += 2)
        if (letter == alike[i]) return alike[i + 1];
    return letter;
}

// Calls for each letter with the bytes that it takes. Broken ones give a letter that no word has.
template <class Use> void ForEachLetter(std::string_view text, Use use) {
    for (int from = 0, to = 0, size = int(text.size()); from < size; from = to) {
        UChar32 letter;
        U8_NEXT(text.data(), to, size, letter);
        use(letter, text.substr(from, to - from));
    }
}

struct BadWord {
    std::u32string letters;
    bool mayFollow, mayGoOn;  // other letters, in the same word

    bool Is(std::u32string_view word) const {
        if (mayFollow && mayGoOn) return word.find(letters) != word.npos;
        return mayGoOn ? word.starts_with(letters) : mayFollow ? word.ends_with(letters) : word == letters;
    }
};

std::vector<BadWord> ReadBadWords() {
    std::vector<BadWord> list;
    for (auto& line : Engine::ReadContentLines("bad_words"))
        for (auto& word : line.words) {
            auto& bad = list.emplace_back(BadWord{{}, word.starts_with('*'), word.ends_with('*')});
            ForEachLetter(word, [&](char32_t letter, std::string_view) {
                if (letter != '*') bad.letters += Plain(letter);
            });
        }
    return list;
}

bool IsBad(std::u32string_view word) {
    static const auto list = ReadBadWords();
    return std::any_of(list.begin(), list.end(), [&](auto& bad) { return bad.Is(word); });
}

}

std::string BadWords::Masked(std::string_view text) {
    std::string masked, written;  // the second is the word that is being read
    std::u32string word;
    auto end = [&] {
        masked += IsBad(word) ? std::string(word.size(), '*') : written;
        word.clear();
        written.clear();
    };
    ForEachLetter(text, [&](UChar32 letter, std::string_view bytes) {
        bool isInWord = u_isalnum(letter) || letter == '@' || letter == '$';
        if (!isInWord) end();
        else word += Plain(letter);
        (isInWord ? written : masked) += bytes;
    });
    end();
    return masked;
}

bool BadWords::AreIn(std::string_view text) { return Masked(text) != text; }

}
