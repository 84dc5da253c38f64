#pragma once
#include <unordered_map>
#include <GLES3/gl3.h>
#include "engine/draw/font.h"
#include "engine/draw/quad.h"

namespace Engine {

// A glyph's place in the atlas, and what it covers from the pen on, in ems.
struct GlyphCell {
    Texels texels;
    Vector2 low, high;
    bool IsEmpty() const { return low == high; }
};

// The one texture that holds every glyph and picture drawn so far, so that all of them go out in one call. When it is
// full, Stage empties it between two frames, and what is shown is drawn anew.
class Atlas {
public:
    static constexpr int LargePicture = 768;  // there is a row of these beside the small ones
    static constexpr int Width = 4096;
    static constexpr int Height = 2048 + LargePicture;

    Atlas();
    ~Atlas() { glDeleteTextures(1, &texture); }
    Atlas(const Atlas&) = delete;

    const GlyphCell& Find(const Font& font, int glyph);
    void Use() const { glBindTexture(GL_TEXTURE_2D, texture); }

    // Room for a new picture, from its lower left corner. A full atlas gives none.
    struct Room {
        int x = 0, y = 0, width = 0, height = 0;
        Texels Inner() const;
    };
    Room Take(int width, int height);
    bool IsFull() const { return isFull; }
    void Clear();

private:
    struct GlyphKey {
        const Font* font;
        int glyph;
        bool operator==(const GlyphKey&) const = default;
    };
    struct Hash {
        size_t operator()(GlyphKey key) const { return size_t(key.font) / 16 * 31 + size_t(key.glyph); }
    };

    GLuint texture = 0;
    std::unordered_map<GlyphKey, GlyphCell, Hash> glyphs;
    struct Shelf {
        int y, height, used;
    };
    std::vector<Shelf> shelves;
    bool isFull = false;
};

}
