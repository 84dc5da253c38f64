#include "engine/draw/stage.h"
#include <utility>
#include "engine/time/clock.h"

namespace Engine {

void View::Clear() {
    for (auto painter : {&ground, &shades, &clearings, &air, &canvases}) painter->quads.clear();
    for (auto list : {&crops, &solids, &outlines, &ghosts}) list->Clear();
    cropsEnd = 0;
}

// A screen with more than the atlas can hold isn't drawn anew in each frame: some of it stays empty.
void Stage::MakeRoom() {
    if (!atlas.IsFull() || Clock::RealTime() < lastRoom + 1) return;
    lastRoom = Clock::RealTime();
    atlas.Clear();
    models.BeginAnew();
}

void Stage::Begin(int width, int height, Color color, int margin) {
    MakeRoom();
    if (std::exchange(isWorldEmpty, true)) world.reset();  // in the menu others can use its memory
    screen = {float(width), float(height)};
    background = color;
    left = margin;
    glDepthMask(true);
    glEnable(GL_BLEND);
    glBlendFunc(GL_ONE, GL_ONE_MINUS_SRC_ALPHA);
    glDepthFunc(GL_LEQUAL);
    glFrontFace(GL_CW);
    Clear();
    glViewport(left, 0, width, height);
    atlas.Use();
}

void Stage::Clear() {
    glClearColor(background.r, background.g, background.b, 1);
    glClear(GL_COLOR_BUFFER_BIT | GL_DEPTH_BUFFER_BIT);
}

void Stage::Draw(const View& view, const ViewMatrix& matrix) {
    int width = int(screen.x), height = int(screen.y);
    if (!world || world->width != width || world->height != height) world.emplace(width, height);
    atlas.Use();
    if (view.fog.a > 0) fog.Make(view.fog, view.fogOverlay, {atlas, models}, quads);
    world->Begin();
    glViewport(0, 0, width, height);
    if (std::exchange(isWorldEmpty, false)) Clear();
    DrawStack(view.ground, matrix);
    DrawQuads(view.shades, matrix);
    world->BeginModels();
    Clear();
    ShowWorld();
    DrawModels(view, matrix);
    world->EndModels();
    DrawQuads(view.canvases, matrix);
    glBindFramebuffer(GL_FRAMEBUFFER, 0);
    glViewport(left, 0, width, height);
    ShowWorld();
}

void Stage::ShowWorld() {
    world->Use();
    frame.Use();
    glBindVertexArray(0);
    glDisable(GL_BLEND);
    glDrawArrays(GL_TRIANGLES, 0, 3);
    glEnable(GL_BLEND);
    atlas.Use();
}

void Stage::DrawModels(const View& view, const ViewMatrix& matrix) {
    glEnable(GL_DEPTH_TEST);
    if (view.cropsEnd > 0) DrawCrops(view, matrix);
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
}

// A ring on the ground goes on over a cornfield: it is drawn once more where that hides it.
void Stage::DrawCrops(const View& view, const ViewMatrix& matrix) {
    solids.Draw(view.crops, matrix.columns);
    glDepthMask(false);
    glDepthFunc(GL_GREATER);
    quads.Draw(std::span(view.ground.quads).subspan(view.cropsEnd), matrix, screen);
    glDepthFunc(GL_LEQUAL);
    glDepthMask(true);
}

// The frame's own opacity, of no use otherwise, holds how much of the scene stays visible.
void Stage::DrawFog(const View& view, const ViewMatrix& matrix) {
    glDisable(GL_DEPTH_TEST);
    glColorMask(false, false, false, true);
    glClearColor(0, 0, 0, 1 - view.fog.a);
    glClear(GL_COLOR_BUFFER_BIT);
    DrawQuads(view.clearings, matrix);
    glColorMask(true, true, true, false);
    glBlendFunc(GL_ONE_MINUS_DST_ALPHA, GL_DST_ALPHA);
    fog.Fill(screen);
    atlas.Use();
    glBlendFunc(GL_ONE, GL_ONE_MINUS_SRC_ALPHA);
    glColorMask(true, true, true, true);
    glEnable(GL_DEPTH_TEST);
}

// Nothing is drawn below something opaque: the depth, of no other use here, tells where.
void Stage::DrawStack(const Painter& painter, const ViewMatrix& matrix) {
    float step = 2.f / (painter.quads.size() + 1);
    insides.Find(painter.quads, step, matrix, screen);
    if (insides.AreNone()) return DrawQuads(painter, matrix);
    glEnable(GL_DEPTH_TEST);
    glDepthMask(true);
    glClear(GL_DEPTH_BUFFER_BIT);
    glDisable(GL_BLEND);
    insides.Draw(matrix);
    glEnable(GL_BLEND);
    glDepthMask(false);
    quads.Draw(painter.quads, matrix, screen, step);
    glDepthMask(true);
    glDisable(GL_DEPTH_TEST);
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
    DrawStack(canvas, {{2 / size.x, 0, 0, 0, 0, 2 / size.y, 0, 0, 0, 0, 0, 0, -1, -1, 0, 1}});
}

}
