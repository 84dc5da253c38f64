#pragma once
#include <array>
#include <vector>
#include "engine/draw/model.h"
#include "engine/draw/quad.h"
#include "engine/draw/shader.h"

namespace Engine {

// One part of a model as the processor reads it: content/shaders/solids.vert.
struct SolidPart {
    Placement place;
    float top = 1;
    Bytes4 color;
    uint8_t grey = 0, flat = 0, links = 0, snow = 0;  // flat: without light and shade; links: 0 is no chain
};

// How a model looks at the moment.
struct ModelLook {
    Color side;
    Color tint;
    Color cover = {1, 1, 1, 0};  // lies over all others, as far as it is opaque
    float grey = 0;
    float run = 0;  // how many links its chains have gone forwards
    float snow = 0;  // how much of it lies on whatever looks up, but for the colour of its side
};

// Collects the parts of all models of a picture. Each kind of part goes out in one call.
class SolidList {
public:
    void Add(const Model& model, const Placement& place, const ModelLook& look);
    // The model's border, drawn around what Add drew.
    void AddOutline(const Model& model, const Placement& place, float width, Color color);
    void Clear();

    std::array<std::vector<SolidPart>, 4> parts;  // by Solid
};

class SolidBatch {
public:
    SolidBatch();
    ~SolidBatch();
    void Draw(const SolidList& list, const float view[16]);

private:
    Shader shader{"solids"};
    GLint view = shader.Find("view");
    GLuint layout = 0, corners = 0, indices = 0, instances = 0;
    struct Range {
        int first, count;
    };
    std::array<Range, 4> ranges;
};

}
