#pragma once
#include <string>
#include <string_view>

namespace Kestrova::Client {

// Keeps names and messages decent, by the lists in content/bad_words.
class BadWords {
public:
    static bool AreIn(std::string_view text);
    static std::string Masked(std::string_view text);  // with stars in place of their letters
};

}
