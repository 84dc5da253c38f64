#include "engine/draw/solid_batch.h"
#include <cstddef>
#include "engine/draw/solid_shapes.h"

namespace Engine {

void SolidList::Add(const Model& model, const Placement& place, const ModelLook& look) {
    auto shown = [&](Color own) -> Bytes4 {
        if (look.cover.a) own = Mix(own, {look.cover.r, look.cover.g, look.cover.b, own.a}, look.cover.a);
        return own * look.tint;
    };
    Bytes4 side = shown(look.side);
    uint8_t grey = Bytes4::Byte(look.grey), links = uint8_t(1 + 254 * (look.run - std::floor(look.run)));
    uint8_t snow = Bytes4::Byte(look.snow);
    for (auto& part : model.parts)
        parts[int(part.solid)].push_back({place * part.place, part.top,
                                          part.hasSideColor ? side : shown(part.color), grey, 0,
                                          part.hasLinks ? links : uint8_t(0), part.hasSideColor ? uint8_t(0) : snow});
}

// Each part again, larger by the width and seen from inside, so that only its rim shows.
void SolidList::AddOutline(const Model& model, const Placement& place, float width, Color color) {
    for (auto& part : model.parts) {
        Placement larger = place * part.place;
        for (Vector3* axis : {&larger.right, &larger.up, &larger.forward})
            *axis = *axis * (1 + 2 * width / axis->Length());
        parts[int(part.solid)].push_back({larger, part.top, color, 0, 255});
    }
}

void SolidList::Clear() {
    for (auto& list : parts) list.clear();
}

SolidBatch::SolidBatch() {
    SolidShape all;
    for (int solid = 0; solid < 4; ++solid) {
        auto shape = ShapeOf(Solid(solid));
        ranges[solid] = {int(all.indices.size()), int(shape.indices.size())};
        for (auto index : shape.indices) all.indices.push_back(uint16_t(index + all.corners.size()));
        all.corners.insert(all.corners.end(), shape.corners.begin(), shape.corners.end());
    }
    glGenVertexArrays(1, &layout);
    glBindVertexArray(layout);
    for (GLuint* buffer : {&corners, &indices, &instances}) glGenBuffers(1, buffer);
    glBindBuffer(GL_ARRAY_BUFFER, corners);
    glBufferData(GL_ARRAY_BUFFER, all.corners.size() * sizeof(all.corners[0]), all.corners.data(), GL_STATIC_DRAW);
    glBindBuffer(GL_ELEMENT_ARRAY_BUFFER, indices);
    glBufferData(GL_ELEMENT_ARRAY_BUFFER, all.indices.size() * 2, all.indices.data(), GL_STATIC_DRAW);
    for (GLuint i = 0; i < 8; ++i) glEnableVertexAttribArray(i);
    for (GLuint i = 2; i < 8; ++i) glVertexAttribDivisor(i, 1);
    glVertexAttribPointer(0, 3, GL_FLOAT, false, sizeof(SolidShape::Corner), nullptr);
    glVertexAttribPointer(1, 3, GL_FLOAT, false, sizeof(SolidShape::Corner), (void*)sizeof(Vector3));
}

SolidBatch::~SolidBatch() {
    for (GLuint* buffer : {&corners, &indices, &instances}) glDeleteBuffers(1, buffer);
    glDeleteVertexArrays(1, &layout);
}

void SolidBatch::Draw(const SolidList& list, const float matrix[16]) {
    shader.Use();
    glUniformMatrix4fv(view, 1, GL_FALSE, matrix);
    glBindVertexArray(layout);
    glBindBuffer(GL_ARRAY_BUFFER, instances);
    for (int solid = 0; solid < 4; ++solid) {
        auto& parts = list.parts[solid];
        if (parts.empty()) continue;
        glBufferData(GL_ARRAY_BUFFER, parts.size() * sizeof(SolidPart), parts.data(), GL_STREAM_DRAW);
        for (GLuint axis = 0; axis < 4; ++axis)
            glVertexAttribPointer(2 + axis, axis < 3 ? 3 : 4, GL_FLOAT, false, sizeof(SolidPart),
                                  (void*)(axis * sizeof(Vector3)));
        glVertexAttribPointer(6, 4, GL_UNSIGNED_BYTE, true, sizeof(SolidPart), (void*)offsetof(SolidPart, color));
        glVertexAttribPointer(7, 4, GL_UNSIGNED_BYTE, true, sizeof(SolidPart), (void*)offsetof(SolidPart, grey));
        glDrawElementsInstanced(GL_TRIANGLES, ranges[solid].count, GL_UNSIGNED_SHORT,
                                (void*)(ranges[solid].first * sizeof(uint16_t)), int(parts.size()));
    }
}

}
