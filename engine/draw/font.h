#pragma once
#include <cstdint>
#include <memory>
#include <string>
#include <string_view>
#include <vector>
#include "base/values/names.h"
#include "base/values/vector2.h"

namespace Engine {

// One glyph of a shaped text. All measures of a font are in units of its size: 1 is the height of the em square.
struct ShapedGlyph {
    int glyph;
    float advance;
    Vector2 offset;
    int from;  // the byte of the text that it stands for
};

// A glyph as distances to its outline, so that one small picture of it is sharp at every size.
struct GlyphField {
    int width = 0;
    int height = 0;
    std::vector<uint8_t> distances;  // 128 on the outline, more inside, rows from the top
    Vector2 low, high;               // what the picture covers, from the pen's place on the base line
};

// A font file. Measuring text needs no window.
class Font {
public:
    // A glyph's field holds `detail` pixels per em: more keeps the corners of large icons sharp.
    Font(const std::string& path, int detail);
    ~Font();

    float ascent = 0;    // of a line above its base line
    float descent = 0;   // below it
    int detail;

    int GlyphOf(char32_t letter) const;             // 0 when it has none
    int GlyphOf(const std::string& name) const;     // icon fonts name their glyphs
    // In the order in which they are read, also from the right.
    void Shape(std::string_view text, bool isFromRight, std::vector<ShapedGlyph>& glyphs) const;
    GlyphField Draw(int glyph) const;

    // How far outside a glyph its field still tells the distance: the widest outline or glow, in ems.
    float Reach() const;

private:
    struct File;
    std::unique_ptr<File> file;
};

}
