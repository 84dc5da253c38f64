#include "engine/draw/atlas.h"
#include "engine/draw/glyph_fields.h"

namespace Engine {

Atlas::Atlas() {
    glGenTextures(1, &texture);
    Use();
    glTexStorage2D(GL_TEXTURE_2D, 1, GL_RGBA8, Width, Height);
    glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_MIN_FILTER, GL_LINEAR);
    glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_MAG_FILTER, GL_LINEAR);
}

Texels Atlas::Room::Inner() const {
    auto part = [](int pixel, int size) { return uint16_t(std::min(65535, pixel * 65536 / size)); };
    return {part(x, Width), part(y, Height), part(x + width, Width), part(y + height, Height)};
}

// Shelves of similar height, each filled from the left.
Atlas::Room Atlas::Take(int width, int height) {
    Shelf* best = nullptr;
    for (auto& shelf : shelves)
        if (shelf.height >= height && shelf.height <= height * 5 / 4 + 4 && shelf.used + width + 1 <= Width &&
            (!best || shelf.height < best->height))
            best = &shelf;
    if (!best) {
        int y = shelves.empty() ? 0 : shelves.back().y + shelves.back().height + 1;
        if (y + height > Height || width > Width) {
            isFull = true;
            return {};
        }
        best = &shelves.emplace_back(Shelf{y, height, 0});
    }
    Room room{best->used, best->y, width, height};
    best->used += width + 1;
    return room;
}

// What lay between two new pictures would shine into their edges.
void Atlas::Clear() {
    GLuint frame;
    glGenFramebuffers(1, &frame);
    glBindFramebuffer(GL_FRAMEBUFFER, frame);
    glFramebufferTexture2D(GL_FRAMEBUFFER, GL_COLOR_ATTACHMENT0, GL_TEXTURE_2D, texture, 0);
    glClearColor(0, 0, 0, 0);
    glClear(GL_COLOR_BUFFER_BIT);
    glDeleteFramebuffers(1, &frame);  // the screen takes its place
    shelves.clear();
    glyphs.clear();
    isFull = false;
}

const GlyphCell& Atlas::Find(const Font& font, int glyph) {
    auto [place, isNew] = glyphs.try_emplace({&font, glyph});
    auto& cell = place->second;
    if (!isNew) return cell;
    auto& field = FieldOf(font, glyph);
    auto room = field.width ? Take(field.width, field.height) : Room();
    if (!room.width) return cell;
    std::vector<uint8_t> pixels(field.width * field.height * 4, 255);
    for (int y = 0; y < field.height; ++y)
        for (int x = 0; x < field.width; ++x)
            pixels[((field.height - 1 - y) * field.width + x) * 4 + 3] = field.distances[y * field.width + x];
    Use();
    glTexSubImage2D(GL_TEXTURE_2D, 0, room.x, room.y, room.width, room.height, GL_RGBA, GL_UNSIGNED_BYTE,
                    pixels.data());
    return cell = {room.Inner(), field.low, field.high};
}

}
