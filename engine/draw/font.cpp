#include "engine/draw/font.h"
#include <mutex>
#include <hb.h>
#include <ft2build.h>
#include FT_FREETYPE_H
#include "base/values/exceptions.h"
#include "engine/draw/distance_field.h"

namespace Engine {

constexpr int Margin = 6;  // pixels of a field around the glyph
constexpr int Finer = 2;   // each of them is measured at so many places a side, or large letters would have bumps

static std::mutex freeType;  // which works for one thread at a time, also with several fonts

struct Font::File {
    File() = default;
    File(const File&) = delete;
    ~File() {
        hb_buffer_destroy(buffer);
        hb_font_destroy(shaper);
        if (face) FT_Done_Face(face);
    }

    FT_Face face = nullptr;
    hb_font_t* shaper = nullptr;
    hb_buffer_t* buffer = hb_buffer_create();
    float unitsPerEm = 1;
};

static FT_Library FreeType() {
    static FT_Library library = [] {
        FT_Library made = nullptr;
        if (FT_Init_FreeType(&made)) throw OperationException("the font library does not start");
        return made;
    }();
    return library;
}

Font::Font(const std::string& path, int detail) : detail(detail), file(std::make_unique<File>()) {
    std::lock_guard lock(freeType);
    if (FT_New_Face(FreeType(), path.c_str(), 0, &file->face)) throw ArgumentException("no font in " + path);
    FT_Set_Pixel_Sizes(file->face, 0, detail * Finer);
    file->unitsPerEm = file->face->units_per_EM;
    ascent = file->face->ascender / file->unitsPerEm;
    descent = -file->face->descender / file->unitsPerEm;

    hb_blob_t* blob = hb_blob_create_from_file(path.c_str());
    hb_face_t* face = hb_face_create(blob, 0);
    file->shaper = hb_font_create(face);
    hb_face_destroy(face);
    hb_blob_destroy(blob);
}

Font::~Font() = default;

int Font::GlyphOf(char32_t letter) const {
    std::lock_guard lock(freeType);
    return FT_Get_Char_Index(file->face, letter);
}

int Font::GlyphOf(const std::string& name) const {
    std::lock_guard lock(freeType);
    return FT_Get_Name_Index(file->face, const_cast<char*>(name.c_str()));
}

void Font::Shape(std::string_view text, bool isFromRight, std::vector<ShapedGlyph>& glyphs) const {
    hb_buffer_clear_contents(file->buffer);
    hb_buffer_add_utf8(file->buffer, text.data(), text.size(), 0, text.size());
    hb_buffer_set_direction(file->buffer, isFromRight ? HB_DIRECTION_RTL : HB_DIRECTION_LTR);
    hb_buffer_guess_segment_properties(file->buffer);
    hb_shape(file->shaper, file->buffer, nullptr, 0);
    if (isFromRight) hb_buffer_reverse(file->buffer);
    unsigned count;
    auto* shapes = hb_buffer_get_glyph_infos(file->buffer, &count);
    auto* places = hb_buffer_get_glyph_positions(file->buffer, &count);
    for (unsigned i = 0; i < count; ++i)
        glyphs.push_back({int(shapes[i].codepoint), places[i].x_advance / file->unitsPerEm,
                          Vector2{float(places[i].x_offset), float(places[i].y_offset)} * (1 / file->unitsPerEm),
                          int(shapes[i].cluster)});
}

GlyphField Font::Draw(int glyph) const {
    GlyphField field;
    std::unique_lock lock(freeType);
    if (FT_Load_Glyph(file->face, glyph, FT_LOAD_RENDER | FT_LOAD_NO_HINTING)) return field;
    auto& drawn = *file->face->glyph;
    auto& bitmap = drawn.bitmap;
    if (!bitmap.width || !bitmap.rows) return field;
    field.width = (bitmap.width + Finer - 1) / Finer + 2 * Margin;
    field.height = (bitmap.rows + Finer - 1) / Finer + 2 * Margin;
    int width = field.width * Finer, height = field.height * Finer, margin = Margin * Finer;
    float pixel = 1.f / (detail * Finer);
    field.low = Vector2{float(drawn.bitmap_left - margin), float(drawn.bitmap_top + margin - height)} * pixel;
    field.high = field.low + Vector2{float(width), float(height)} * pixel;
    std::vector<uint8_t> coverage(width * height);
    for (unsigned y = 0; y < bitmap.rows; ++y)
        std::copy_n(bitmap.buffer + y * bitmap.pitch, bitmap.width, coverage.begin() + (y + margin) * width + margin);
    lock.unlock();  // what takes long comes now
    auto distances = DistanceField(coverage, width, height, margin);
    std::vector<int> sums(field.width * field.height);
    for (int y = 0; y < height; ++y)
        for (int x = 0; x < width; ++x) sums[y / Finer * field.width + x / Finer] += distances[y * width + x];
    for (int sum : sums) field.distances.push_back(sum / (Finer * Finer));
    return field;
}

float Font::Reach() const { return float(Margin) / detail; }

}
