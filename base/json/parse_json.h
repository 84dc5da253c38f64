#pragma once
#include <string_view>
#include <nlohmann/json.hpp>

namespace Vantrel {

// For code that walks over JSON itself. A FormatException says where the text is wrong and never quotes it: it may be
// an access token on its way into the log.
nlohmann::ordered_json ParseJson(std::string_view text);

}
