#pragma once
#include <optional>
#include <string_view>
#include <vector>
#include "base/values/names.h"
#include "base/values/string.h"
#include "engine/values/color.h"

namespace Engine {

// A stretch of text in one look. What the text doesn't set is left to its label.
struct TextSpan {
    std::string text;
    bool bold = false;
    std::optional<Color> color;
    std::optional<float> size;
    String link;
};

// Reads what Markup (base/text/markup.h) has made of <b>, <color=...>, <size=...>, <link=...>, each up to its closing
// tag, and <br>. Anything else in angle brackets is ordinary text.
std::vector<TextSpan> ReadRichText(std::string_view text);

}
