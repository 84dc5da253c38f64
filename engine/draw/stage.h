#pragma once
#include <optional>
#include "engine/draw/fog_texture.h"
#include "engine/draw/insides.h"
#include "engine/draw/painter.h"
#include "engine/draw/quad_batch.h"
#include "engine/draw/smooth_frame.h"
#include "engine/draw/solid_batch.h"
#include "engine/space/view_matrix.h"

namespace Engine {

// Everything that one camera shows, in the order in which it is drawn. Whoever knows the scene fills the lists
// anew for each picture.
struct View {
    explicit View(Atlas& atlas, ModelPictures& models)
        : ground(atlas, models), shades(atlas, models), clearings(atlas, models), air(atlas, models),
          canvases(atlas, models) {}

    Painter ground;        // flat things under all others
    SolidList crops;       // so low that what comes onto the ground after them covers them, too
    size_t cropsEnd = 0;   // where that begins in `ground`
    Painter shades;        // of the models, on the ground
    SolidList solids;
    SolidList outlines;    // around solids
    Color fog = {0, 0, 0, 0};
    FogOverlay fogOverlay;
    Painter clearings;     // where the fog is open; only their opacity counts
    SolidList ghosts;      // see-through models
    Painter air;           // see-through flat things: particles, lines, pictures
    Painter canvases;      // in the world, over all else
    void Clear();
};

// Owns what drawing needs and sends views and canvases to the screen, whichever frame is current.
class Stage {
public:
    Atlas atlas;
    SolidBatch solids;
    QuadBatch quads;
    ModelPictures models{atlas, solids};

    void Begin(int width, int height, Color background, int left = 0);  // beside it only the background shows
    void Draw(const View& view, const ViewMatrix& matrix);
    // A canvas counts in its own units from the screen's lower left corner.
    void DrawCanvas(const Painter& canvas, Vector2 size);

private:
    void MakeRoom();
    void Clear();      // the current frame
    void ShowWorld();  // as it is so far, over the current frame
    void DrawModels(const View& view, const ViewMatrix& matrix);
    void DrawCrops(const View& view, const ViewMatrix& matrix);
    void DrawFog(const View& view, const ViewMatrix& matrix);
    void DrawGhosts(const SolidList& ghosts, const ViewMatrix& matrix);
    void DrawQuads(const Painter& painter, const ViewMatrix& matrix) {
        quads.Draw(painter.quads, matrix, screen);
    }
    void DrawStack(const Painter& painter, const ViewMatrix& matrix);  // of quads that only lie over each other

    Insides insides;
    FogTexture fog;
    Shader frame{"frame"};
    std::optional<SmoothFrame> world;  // what the cameras see
    bool isWorldEmpty = true;
    Vector2 screen;
    int left = 0;
    Color background;
    double lastRoom = -1;  // when it was made
};

}
