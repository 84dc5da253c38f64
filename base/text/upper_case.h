#pragma once
#include <string>
#include <string_view>

namespace Vantrel {

// For labels: all letters, those of other alphabets as well.
std::string UpperCase(std::string_view text);

}
