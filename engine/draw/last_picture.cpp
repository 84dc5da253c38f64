#include "engine/draw/last_picture.h"

namespace Engine {

LastPicture::LastPicture(int left, int width, int height) {
    glGenTextures(1, &texture);
    glBindTexture(GL_TEXTURE_2D, texture);
    glTexStorage2D(GL_TEXTURE_2D, 1, GL_RGBA8, width, height);
    glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_MIN_FILTER, GL_NEAREST);
    glCopyTexSubImage2D(GL_TEXTURE_2D, 0, 0, 0, left, 0, width, height);
}

void LastPicture::Draw(float opacity) const {
    shader.Use();
    glBindTexture(GL_TEXTURE_2D, texture);
    glBindVertexArray(0);
    glBlendColor(0, 0, 0, opacity);
    glBlendFunc(GL_CONSTANT_ALPHA, GL_ONE_MINUS_CONSTANT_ALPHA);
    glDrawArrays(GL_TRIANGLES, 0, 3);
}

}
