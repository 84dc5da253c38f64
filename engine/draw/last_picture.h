#pragma once
#include "engine/draw/shader.h"

namespace Engine {

// What the screen showed when a scene ended. The next one comes up out of it.
class LastPicture {
public:
    LastPicture(int left, int width, int height);  // of the screen as it is
    ~LastPicture() { glDeleteTextures(1, &texture); }
    LastPicture(const LastPicture&) = delete;

    void Draw(float opacity) const;  // over all

private:
    Shader shader{"frame"};
    GLuint texture = 0;
};

}
