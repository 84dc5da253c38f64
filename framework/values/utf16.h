#pragma once
#include <string>

namespace Vantrel {

// Appends one UTF-16 unit to UTF-8 text. The second half of a pair joins the first half before it.
void AppendUtf16(std::string& text, char16_t unit);

}
