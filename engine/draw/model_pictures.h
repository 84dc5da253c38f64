#pragma once
#include <unordered_map>
#include "engine/draw/atlas.h"
#include "engine/draw/solid_batch.h"

namespace Engine {

// Draws models into the atlas, each once, so that a card shows its squad as cheaply as a letter.
class ModelPictures {
public:
    ModelPictures(Atlas& atlas, SolidBatch& solids);
    ~ModelPictures();
    ModelPictures(const ModelPictures&) = delete;

    // In the colours of a side, turned about its vertical axis.
    const Texels& Find(const Model& model, float turn, Color side);

private:
    static constexpr int Size = 256;
    void Draw(const Model& model, float turn, Color side);

    Atlas& atlas;
    SolidBatch& solids;
    std::unordered_map<std::string, Texels> drawn;
    GLuint smooth = 0, plain = 0, buffers[3] = {};  // frames, then their colour, depth and plain colour
};

}
