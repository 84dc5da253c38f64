#include "engine/draw/glyph_fields.h"
#include <map>
#include <optional>
#include "engine/frame/aside.h"

namespace Engine {

// Those that are still being drawn have none yet.
static std::map<std::pair<const Font*, int>, std::optional<GlyphField>> fields;

const GlyphField& FieldOf(const Font& font, int glyph) {
    auto& field = fields[{&font, glyph}];
    if (!field) field = font.Draw(glyph);
    return *field;
}

void DrawAhead(const Font& font, int glyph) {
    auto [place, isNew] = fields.try_emplace({&font, glyph});
    if (isNew) Aside([&font, glyph, &field = place->second] {
        return [&field, drawn = font.Draw(glyph)]() mutable {
            if (!field) field = std::move(drawn);
        };
    });
}

}
