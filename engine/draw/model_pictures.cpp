#include "engine/draw/model_pictures.h"
#include <algorithm>
#include <utility>
#include "engine/draw/model_camera.h"
#include "engine/time/clock.h"

namespace Engine {

ModelPictures::ModelPictures(Atlas& atlas, SolidBatch& solids) : atlas(atlas), solids(solids) { BeginAnew(); }

void ModelPictures::BeginAnew() {
    drawn.clear();
    for (auto& place : largePlaces) {
        auto room = atlas.Take(Large, Large);
        place = {.room = room, .texels = room.Inner()};
    }
}

const Texels& ModelPictures::Find(const Model& model, float turn, Color side, float pixels) {
    Bytes4 color = side;
    Look look{&model, int(turn), color.r << 16 | color.g << 8 | color.b};
    if (auto* place = pixels > Small * 1.25f ? FindLarge(look) : nullptr) {
        if (std::exchange(place->shown, look) != look) Draw(model, turn, side, place->room);
        place->lastFrame = Clock::FrameCount();
        return place->texels;
    }
    auto [found, isNew] = drawn.try_emplace(look);
    if (!isNew) return found->second;
    auto room = atlas.Take(Small, Small);
    if (!room.width) return found->second;
    Draw(model, turn, side, room);
    return found->second = room.Inner();
}

// The place that has the picture already, or the one that has been idle longest; none while all are on the screen.
ModelPictures::LargePlace* ModelPictures::FindLarge(const Look& look) {
    for (auto& place : largePlaces)
        if (place.shown == look) return &place;
    auto* idle = &*std::min_element(largePlaces.begin(), largePlaces.end(),
                                    [](auto& a, auto& b) { return a.lastFrame < b.lastFrame; });
    return idle->lastFrame < Clock::FrameCount() ? idle : nullptr;
}

// A large room is filled piece by piece, each as large as a small one.
void ModelPictures::Draw(const Model& model, float turn, Color side, Atlas::Room room) {
    SolidList parts;
    // It faces the camera; the light is the arena's. It hangs so high that no part is below the ground, and hidden.
    auto place = Placement::Of({0, 100, 0}, {0, 180 + turn, 0}, {1, 1, 1});
    parts.Add(model, place, {.side = side});
    GLint before[4];
    glGetIntegerv(GL_VIEWPORT, before);
    glClearColor(0, 0, 0, 0);
    glDepthMask(true);
    atlas.Use();
    for (int x = 0; x < room.width; x += Small)
        for (int y = 0; y < room.height; y += Small) {
            piece.BeginModels();
            glViewport(-x, -y, room.width, room.height);
            glClear(GL_COLOR_BUFFER_BIT | GL_DEPTH_BUFFER_BIT);
            glEnable(GL_DEPTH_TEST);
            solids.Draw(parts, ViewOf(model, place).columns);
            glDisable(GL_DEPTH_TEST);
            piece.EndModels();
            glCopyTexSubImage2D(GL_TEXTURE_2D, 0, room.x + x, room.y + y, 0, 0, Small, Small);
        }
    glBindFramebuffer(GL_FRAMEBUFFER, 0);
    glViewport(before[0], before[1], before[2], before[3]);
}

}
