#pragma once
#include <span>
#include "engine/draw/quad.h"
#include "engine/draw/shader.h"
#include "engine/space/view_matrix.h"

namespace Engine {

// Sends the painter's quads to the screen, all in one call and in their order.
class QuadBatch {
public:
    QuadBatch();
    ~QuadBatch();
    // In a stack each quad is nearer by a step than the one before, wherever they lie.
    void Draw(std::span<const Quad> quads, const ViewMatrix& view, Vector2 screen, float step = 0);

private:
    Shader shader{"quads"};
    GLint view = shader.Find("view"), screen = shader.Find("screen"), step = shader.Find("step");
    GLuint layout = 0, buffer = 0;
};

}
