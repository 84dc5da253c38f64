#pragma once
#include <functional>
#include <string_view>
#include "engine/draw/font.h"

namespace Engine {

// The fonts that content/style/fonts lists. A missing file is reported once, and another font stands in.
const Font& FindFont(std::string_view name, bool bold = false);

// Cuts a text into runs that one font can write: the named one where it has the letters, else the next that does.
void ForEachFont(std::string_view text, std::string_view name, bool bold,
                 const std::function<void(const Font&, std::string_view run)>& use);

// A symbol by the name that its font gives it, or by the letter itself.
struct Symbol {
    const Font* font = nullptr;
    int glyph = 0;
};
Symbol FindSymbol(const std::string& name);

}
