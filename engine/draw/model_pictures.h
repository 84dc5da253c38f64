#pragma once
#include <array>
#include <map>
#include "engine/draw/atlas.h"
#include "engine/draw/smooth_frame.h"
#include "engine/draw/solid_batch.h"

namespace Engine {

// Draws models into the atlas, each once, so that a card shows its squad as cheaply as a letter. The few that are
// shown large take turns in a few large places, since the atlas can't hold all of them at that size.
class ModelPictures {
public:
    ModelPictures(Atlas& atlas, SolidBatch& solids);
    ModelPictures(const ModelPictures&) = delete;

    // In the colours of a side, turned about its vertical axis, for a place on the screen so many pixels wide.
    const Texels& Find(const Model& model, float turn, Color side, float pixels);
    void BeginAnew();  // in an empty atlas

private:
    static constexpr int Small = 256, Large = Atlas::LargePicture;
    struct Look {
        const Model* model = nullptr;
        int turn = 0, side = 0;
        auto operator<=>(const Look&) const = default;
    };
    struct LargePlace {
        Atlas::Room room;
        Texels texels;
        Look shown;
        int64_t lastFrame = -1;
    };
    LargePlace* FindLarge(const Look& look);
    void Draw(const Model& model, float turn, Color side, Atlas::Room room);

    Atlas& atlas;
    SolidBatch& solids;
    std::map<Look, Texels> drawn;
    std::array<LargePlace, Atlas::Width / (Large + 1)> largePlaces;
    SmoothFrame piece{Small, Small};  // that is being drawn
};

}
