#include "engine/draw/fog_texture.h"
#include "engine/draw/picture.h"

namespace Engine {

FogTexture::FogTexture() {
    glGenTextures(1, &texture);
    glBindTexture(GL_TEXTURE_2D, texture);
    glTexStorage2D(GL_TEXTURE_2D, 1, GL_RGBA8, Size, Size);
    glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_MIN_FILTER, GL_LINEAR);
}

// What reaches beyond one side of the picture comes in at the other, so that no seam shows.
void FogTexture::Make(Color newColor, const FogOverlay& newOverlay, Painter painter, QuadBatch& quads) {
    if (color == newColor && overlay == newOverlay) return;
    color = newColor;
    overlay = newOverlay;
    painter.tint = overlay.color;
    for (float x : {-Size, 0, Size})
        for (float y : {-Size, 0, Size})
            if (overlay.picture) painter.Draw(*overlay.picture, {x, y}, {x + Size, y + Size});
    GLuint frame;
    glGenFramebuffers(1, &frame);
    glBindFramebuffer(GL_FRAMEBUFFER, frame);
    glFramebufferTexture2D(GL_FRAMEBUFFER, GL_COLOR_ATTACHMENT0, GL_TEXTURE_2D, texture, 0);
    glViewport(0, 0, Size, Size);
    glClearColor(color.r, color.g, color.b, 1);
    glClear(GL_COLOR_BUFFER_BIT);
    constexpr float unit = 2.f / Size;
    quads.Draw(painter.quads, {{unit, 0, 0, 0, 0, unit, 0, 0, 0, 0, 0, 0, -1, -1, 0, 1}}, {Size, Size});
    glDeleteFramebuffers(1, &frame);
}

void FogTexture::Fill(Vector2 screen) const {
    shader.Use();
    glUniform2f(offset, overlay.offset.x, overlay.offset.y);
    glUniform2f(more, overlay.scale - 1, overlay.scale * screen.y / screen.x - 1);
    glBindTexture(GL_TEXTURE_2D, texture);
    glBindVertexArray(0);
    glDrawArrays(GL_TRIANGLES, 0, 3);
}

}
