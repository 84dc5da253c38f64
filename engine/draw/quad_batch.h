#pragma once
#include <span>
#include "engine/draw/quad.h"
#include "engine/draw/shader.h"

namespace Engine {

// Sends the painter's quads to the screen, all in one call and in their order.
class QuadBatch {
public:
    QuadBatch();
    ~QuadBatch();
    void Draw(std::span<const Quad> quads, const float view[16], Vector2 screen);

private:
    Shader shader{"quads"};
    GLint view = shader.Find("view"), screen = shader.Find("screen");
    GLuint layout = 0, buffer = 0;
};

}
