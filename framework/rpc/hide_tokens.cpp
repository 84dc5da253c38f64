#include "framework/rpc/hide_tokens.h"

namespace Vantrel {

std::string HideTokens(std::string text) {
    for (std::string name : {"accessToken", "AccessToken", "newToken"}) {
        for (size_t at = 0; (at = text.find(name, at)) != std::string::npos;) {
            at += name.size();
            size_t from = text.find_first_not_of("\\\": =", at);
            if (from == std::string::npos) break;
            size_t to = std::min(text.find_first_of("\\\",; )}]", from), text.size());
            text.replace(from, to - from, "***");
        }
    }
    return text;
}

}
