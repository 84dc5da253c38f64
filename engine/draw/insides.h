#pragma once
#include <span>
#include <vector>
#include "engine/draw/quad.h"
#include "engine/draw/shader.h"
#include "engine/space/view_matrix.h"

namespace Engine {

// The opaque insides of boxes that lie over each other. They are drawn first, the uppermost at the beginning: where one
// of them shows, nothing below it costs anything.
class Insides {
public:
    Insides();
    ~Insides();
    Insides(const Insides&) = delete;

    // Each quad of a stack is nearer by `step` than the one below.
    void Find(std::span<const Quad> stack, float step, const ViewMatrix& view, Vector2 screen);
    bool AreNone() const { return corners.empty(); }
    void Draw(const ViewMatrix& view);

private:
    struct Corner {
        Vector3 place;
        float depth;
        Bytes4 color;
    };
    void Add(const Quad& quad, float depth, const ViewMatrix& view, Vector2 screen);
    void CutOff(Vector2 axis, float limit);

    Shader shader{"insides"};
    GLint viewPlace = shader.Find("view");
    GLuint layout = 0, buffer = 0;
    std::vector<Corner> corners;  // of triangles
    std::vector<Vector2> outline, rest;  // of the one that is being added
};

}
