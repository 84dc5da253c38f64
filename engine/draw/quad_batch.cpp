#include "engine/draw/quad_batch.h"
#include <cstddef>

namespace Engine {

QuadBatch::QuadBatch() {
    glGenVertexArrays(1, &layout);
    glGenBuffers(1, &buffer);
    glBindVertexArray(layout);
    glBindBuffer(GL_ARRAY_BUFFER, buffer);
    GLuint next = 0;
    auto add = [&](int count, GLenum type, size_t offset) {
        glEnableVertexAttribArray(next);
        glVertexAttribPointer(next, count, type, type != GL_FLOAT, sizeof(Quad), (const void*)offset);
        glVertexAttribDivisor(next++, 1);
    };
    add(3, GL_FLOAT, offsetof(Quad, center));
    add(3, GL_FLOAT, offsetof(Quad, right));
    add(3, GL_FLOAT, offsetof(Quad, up));
    add(2, GL_FLOAT, offsetof(Quad, extent));
    add(4, GL_FLOAT, offsetof(Quad, round));
    add(4, GL_FLOAT, offsetof(Quad, cutMiddle));
    add(4, GL_FLOAT, offsetof(Quad, hub));
    add(4, GL_UNSIGNED_SHORT, offsetof(Quad, texels));
    add(4, GL_UNSIGNED_BYTE, offsetof(Quad, top));
    add(4, GL_UNSIGNED_BYTE, offsetof(Quad, bottom));
    add(4, GL_UNSIGNED_BYTE, offsetof(Quad, edgeColor));
    add(4, GL_UNSIGNED_BYTE, offsetof(Quad, isGlyph));
}

QuadBatch::~QuadBatch() {
    glDeleteBuffers(1, &buffer);
    glDeleteVertexArrays(1, &layout);
}

void QuadBatch::Draw(std::span<const Quad> quads, const ViewMatrix& matrix, Vector2 size, float nearer) {
    if (quads.empty()) return;
    shader.Use();
    glUniformMatrix4fv(view, 1, GL_FALSE, matrix.columns);
    glUniform2f(screen, size.x, size.y);
    glUniform1f(step, nearer);
    glBindVertexArray(layout);
    glBindBuffer(GL_ARRAY_BUFFER, buffer);
    glBufferData(GL_ARRAY_BUFFER, quads.size_bytes(), quads.data(), GL_STREAM_DRAW);
    glDrawArraysInstanced(GL_TRIANGLE_STRIP, 0, 4, quads.size());
}

}
