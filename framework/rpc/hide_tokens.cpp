#include "framework/rpc/hide_tokens.h"
#include <cctype>

namespace Vantrel {

static void HideWord(std::string& text, size_t from) {
    size_t to = std::min(text.find_first_of("\\\",; )}]", from), text.size());
    text.replace(from, to - from, "***");
}

std::string HideTokens(std::string text) {
    for (std::string name : {"accessToken", "AccessToken", "newToken", "facebookId", "socialId"}) {
        for (size_t at = 0; (at = text.find(name, at)) != std::string::npos;) {
            at += name.size();
            size_t from = text.find_first_not_of("\\\": =", at);
            if (from == std::string::npos) break;
            HideWord(text, from);
        }
    }
    for (size_t at = 0; (at = text.find("at_", at)) != std::string::npos; at += 3)
        if (!at || !std::isalnum(uint8_t(text[at - 1]))) HideWord(text, at);
    return text;
}

}
