#pragma once
#include "engine/draw/font.h"

namespace Engine {

// The fields of all glyphs that were drawn so far, since an atlas that was emptied asks for many of them at once.
const GlyphField& FieldOf(const Font& font, int glyph);
// Aside, so that it is there when somebody looks at it.
void DrawAhead(const Font& font, int glyph);

}
