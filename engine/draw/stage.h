#pragma once
#include "engine/draw/painter.h"
#include "engine/draw/quad_batch.h"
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
    Painter shades;        // of the models, on the ground
    SolidList solids;
    SolidList outlines;    // around solids
    Color fog = {0, 0, 0, 0};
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
    void DrawFog(const View& view, const ViewMatrix& matrix);
    void DrawGhosts(const SolidList& ghosts, const ViewMatrix& matrix);
    void DrawQuads(const Painter& painter, const ViewMatrix& matrix) {
        quads.Draw(painter.quads, matrix.columns, screen);
    }

    Painter fog{atlas, models};
    Vector2 screen;
    double lastRoom = -1;  // when it was made
};

}
