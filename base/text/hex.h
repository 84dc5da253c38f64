#pragma once
#include <span>
#include <string>

namespace Vantrel {

std::string Hex(std::span<const unsigned char> bytes);  // two lower-case digits a byte
std::string Md5(std::string_view text);                 // the same of the text's digest; a name, not a protection

}
