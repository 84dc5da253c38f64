#include "engine/draw/stage.h"
#include "engine/time/clock.h"

namespace Engine {

constexpr ViewMatrix WholeScreen = {{1, 0, 0, 0, 0, 1, 0, 0, 0, 0, 1, 0, 0, 0, 0, 1}};

void View::Clear() {
    for (auto painter : {&ground, &shades, &clearings, &air, &canvases}) painter->quads.clear();
    for (auto list : {&solids, &outlines, &ghosts}) list->Clear();
}

// A screen with more than the atlas can hold isn't drawn anew in each frame: some of it stays empty.
void Stage::MakeRoom() {
    if (!atlas.IsFull() || Clock::RealTime() < lastRoom + 1) return;
    lastRoom = Clock::RealTime();
    atlas.Clear();
    models.BeginAnew();
}

void Stage::Begin(int width, int height, Color background, int left) {
    MakeRoom();
    screen = {float(width), float(height)};
    glViewport(left, 0, width, height);
    glDepthMask(true);
    glClearColor(background.r, background.g, background.b, 1);
    glClear(GL_COLOR_BUFFER_BIT | GL_DEPTH_BUFFER_BIT);
    glEnable(GL_BLEND);
    glBlendFunc(GL_ONE, GL_ONE_MINUS_SRC_ALPHA);
    glDepthFunc(GL_LEQUAL);
    glFrontFace(GL_CW);
    atlas.Use();
}

void Stage::Draw(const View& view, const ViewMatrix& matrix) {
    glDisable(GL_DEPTH_TEST);
    DrawQuads(view.ground, matrix);
    DrawQuads(view.shades, matrix);
    glEnable(GL_DEPTH_TEST);
    glDepthMask(true);
    solids.Draw(view.solids, matrix.columns);
    // An outline is a larger copy that stands so far behind its model that only the rim shows.
    glEnable(GL_CULL_FACE);
    glCullFace(GL_FRONT);
    glEnable(GL_POLYGON_OFFSET_FILL);
    glPolygonOffset(0, 400000);
    solids.Draw(view.outlines, matrix.columns);
    glDisable(GL_POLYGON_OFFSET_FILL);
    glDisable(GL_CULL_FACE);
    if (view.fog.a > 0) DrawFog(view, matrix);
    DrawGhosts(view.ghosts, matrix);
    glDepthMask(false);
    DrawQuads(view.air, matrix);
    glDepthMask(true);
    glDisable(GL_DEPTH_TEST);
    DrawQuads(view.canvases, matrix);
}

// The screen's own opacity, of no use otherwise, holds how much of the scene stays visible.
void Stage::DrawFog(const View& view, const ViewMatrix& matrix) {
    glDisable(GL_DEPTH_TEST);
    glColorMask(false, false, false, true);
    glClearColor(0, 0, 0, 1 - view.fog.a);
    glClear(GL_COLOR_BUFFER_BIT);
    DrawQuads(view.clearings, matrix);
    glColorMask(true, true, true, false);
    glBlendFunc(GL_ONE_MINUS_DST_ALPHA, GL_DST_ALPHA);
    fog.quads.clear();
    fog.Box({-1, -1}, {1, 1}, Paint::Plain({view.fog.r, view.fog.g, view.fog.b, 1}));
    DrawQuads(fog, WholeScreen);
    glBlendFunc(GL_ONE, GL_ONE_MINUS_SRC_ALPHA);
    glColorMask(true, true, true, true);
    glEnable(GL_DEPTH_TEST);
}

// Their depth goes first, so that a ghost doesn't show its own insides.
void Stage::DrawGhosts(const SolidList& ghosts, const ViewMatrix& matrix) {
    glColorMask(false, false, false, false);
    solids.Draw(ghosts, matrix.columns);
    glColorMask(true, true, true, true);
    solids.Draw(ghosts, matrix.columns);
}

// Flat, whatever stands out of it: otherwise that would be cut off.
void Stage::DrawCanvas(const Painter& canvas, Vector2 size) {
    DrawQuads(canvas, {{2 / size.x, 0, 0, 0, 0, 2 / size.y, 0, 0, 0, 0, 0, 0, -1, -1, 0, 1}});
}

}
