#pragma once
#include <vector>
#include "base/values/names.h"
#include "base/values/string.h"
#include "engine/draw/font.h"
#include "engine/values/color.h"

namespace Engine {

// How a label writes its text.
struct TextLook {
    String font = "text";      // by its name in the style
    float size = 32;
    float smallest = 0;        // above 0, the text shrinks down to this size until it fits
    float lineSpacing = 1;
    bool wraps = true;
    Vector2 anchor;            // where it stands in its room: (0, 0) lower left, (1, 1) upper right
    Color color;
    float edge = 0;            // width of a line around the letters
    Color edgeColor;

    bool operator==(const TextLook&) const = default;
};

// A look from content/style/texts. An unknown name is a fault.
const TextLook& FindTextLook(std::string_view name);

struct PlacedGlyph {
    const Font* font;
    int glyph;
    float size;
    Vector2 place;  // of the pen, from the room's lower left corner
    Color color;
};

struct TextLayout {
    std::vector<PlacedGlyph> glyphs;
    Vector2 size;
    float edge = 0;
    Color edgeColor;

    struct Link {
        String id;
        Vector2 low, high;
    };
    std::vector<Link> links;  // a link that wraps has one entry a line

    // The link under a point of the room, or none.
    String LinkAt(Vector2 point) const;
};

// Places rich text in a room. A width of 0 means that nothing wraps. Needs no window.
TextLayout LayOut(std::string_view text, const TextLook& look, Vector2 room);

}
