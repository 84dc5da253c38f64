#include "engine/draw/stage.h"
#include <gtest/gtest.h>
#include "engine/draw/fonts.h"
#include "engine/draw/picture.h"
#include "tests/engine/draw/offscreen.h"

using namespace Engine;

namespace {

// Compares a pixel, counted from the lower left, with a colour; smooth edges and light leave some tolerance.
void ExpectColor(int x, int y, Color expected, float tolerance = 0.02f) {
    uint8_t seen[4];
    glReadPixels(x, y, 1, 1, GL_RGBA, GL_UNSIGNED_BYTE, seen);
    EXPECT_NEAR(seen[0] / 255.f, expected.r, tolerance) << "red at " << x << ", " << y;
    EXPECT_NEAR(seen[1] / 255.f, expected.g, tolerance) << "green at " << x << ", " << y;
    EXPECT_NEAR(seen[2] / 255.f, expected.b, tolerance) << "blue at " << x << ", " << y;
}

}

TEST(Stage, DrawsGroundModelsFogAndCanvasInTheirOrder) {
    OffscreenWindow();
    Stage stage;
    View view(stage.atlas, stage.models);
    constexpr ViewMatrix fromAbove = {{.01f, 0, 0, 0, 0, 0, -.01f, 0, 0, .01f, 0, 0, 0, 0, 0, 1}};  // 1 unit a pixel

    view.ground.SetPlane({{}, {1, 0, 0}, {0, 0, 1}});
    view.ground.Box({-100, -100}, {100, 100}, Paint::Plain({0, 1, 0, 1}));
    Model crate;
    auto place = Placement::Of({0, 5, 0}, {}, {40, 10, 40});
    crate.parts.push_back({.solid = Solid::Box, .place = place, .hasSideColor = true});
    view.solids.Add(crate, {}, {.side = {0, 0, 1, 1}});
    view.fog = {0, 0, 0, 0.5f};
    view.clearings.SetPlane({{}, {1, 0, 0}, {0, 0, 1}});
    view.clearings.Box({-60, -60}, {60, 60}, Paint::Plain({}));
    Painter canvas(stage.atlas, stage.models);
    canvas.Cut({0, 0}, {100, 30});
    canvas.Box({0, 0}, {200, 30}, Paint::Plain({1, 0, 0, 1}));
    canvas.SetPlane(Plane().Turned({95, 5}, 45));
    canvas.Box({92, 2}, {98, 8}, Paint::Plain({1, 1, 0, 1}));
    canvas.SetPlane(Plane().Turned({100, 20}, 45));
    canvas.Box({90, 15}, {110, 25}, Paint::Plain({1, 1, 0, 1}));
    canvas.SetPlane({{0, 0, 40}});
    canvas.Box({82, 2}, {88, 8}, Paint::Plain({1, 1, 0, 1}));
    canvas.SetPlane({});

    stage.Begin(200, 200, {1, 1, 1, 1});
    stage.Draw(view, fromAbove);
    stage.DrawCanvas(canvas, {200, 200});

    ExpectColor(100, 100, {0, 0, 1, 1}, 0.1f);  // the model
    ExpectColor(100, 140, {0, 1, 0, 1});        // the ground where the fog is open
    ExpectColor(100, 180, {0, 0.5f, 0, 1});     // and where it isn't
    ExpectColor(50, 15, {1, 0, 0, 1});          // the canvas over all, cut at its middle
    ExpectColor(95, 5, {1, 1, 0, 1});           // something turned on it
    ExpectColor(97, 17, {1, 1, 0, 1});
    ExpectColor(103, 23, {0, 0.5f, 0, 1});      // which is cut there, too
    ExpectColor(85, 5, {1, 1, 0, 1});           // and something that stands out of it
    ExpectColor(150, 15, {0, 0.5f, 0, 1});
    EXPECT_EQ(glGetError(), GLenum(GL_NO_ERROR));
}

TEST(Stage, AMarkOnTheGroundGoesOnOverCropsButNotOverModels) {
    OffscreenWindow();
    Stage stage;
    View view(stage.atlas, stage.models);
    constexpr ViewMatrix fromAbove = {{.01f, 0, 0, 0, 0, 0, -.01f, 0, 0, .01f, 0, 0, 0, 0, 0, 1}};  // 1 unit a pixel
    Model field, crate;
    field.parts.push_back({.place = Placement::Of({0, 1, 0}, {}, {100, 2, 100}), .hasSideColor = true});
    crate.parts.push_back({.place = Placement::Of({0, 5, 0}, {}, {20, 10, 20}), .hasSideColor = true});
    view.ground.SetPlane({{}, {1, 0, 0}, {0, 0, 1}});
    view.ground.Box({-100, -100}, {100, 100}, Paint::Plain({0, 1, 0, 1}));
    view.crops.Add(field, {}, {.side = {0, 0, 1, 1}});
    view.cropsEnd = view.ground.quads.size();
    view.ground.Box({0, -80}, {80, 80}, Paint::Plain({1, 0, 0, 0.5f}));
    view.solids.Add(crate, {}, {.side = {0, 0, 0, 1}});

    stage.Begin(200, 200, {1, 1, 1, 1});
    stage.Draw(view, fromAbove);

    ExpectColor(70, 100, {0, 0, 1, 1}, 0.1f);         // the field
    ExpectColor(130, 100, {0.5f, 0, 0.5f, 1}, 0.1f);  // the mark on it
    ExpectColor(170, 100, {0.5f, 0.5f, 0, 1});        // and beside it, where it is drawn once
    ExpectColor(105, 100, {0, 0, 0, 1}, 0.1f);        // the model
}

TEST(Stage, APictureIsRepeatedAllOverTheFog) {
    OffscreenWindow();
    Stage stage;
    View view(stage.atlas, stage.models);
    Picture leftHalf = {.size = {2, 2}, .parts = {{.kind = Picture::Part::Box, .high = {1, 2}}}};
    view.fog = {0, 0, 1, 1};
    view.fogOverlay = {.picture = &leftHalf, .color = {1, 0, 0, 1}, .scale = 2};
    stage.Begin(200, 200, {1, 1, 1, 1});
    stage.Draw(view, {{1, 0, 0, 0, 0, 1, 0, 0, 0, 0, 1, 0, 0, 0, 0, 1}});
    for (int x : {25, 125}) ExpectColor(x, 100, {1, 0, 0, 1});
    for (int x : {75, 175}) ExpectColor(x, 100, {0, 0, 1, 1});
}

TEST(Stage, SomethingOpaqueHidesOnlyWhatLiesBelowIt) {
    OffscreenWindow();
    Stage stage;
    Painter canvas(stage.atlas, stage.models);
    canvas.Box({0, 0}, {200, 200}, Paint::Plain({1, 0, 0, 1}));
    canvas.Cut({0, 40}, {200, 200});
    canvas.Box({20, 20}, {180, 180}, {.top = {0, 0, 1, 1}, .edgeColor = {1, 1, 1, 1}, .edge = 10, .round = 60});
    canvas.Uncut();
    canvas.Box({90, 90}, {130, 130}, Paint::Plain({1, 1, 0, 1}));
    canvas.Box({0, 110}, {200, 200}, Paint::Plain({0, 0, 0, 0.5f}));
    stage.Begin(200, 200, {1, 1, 1, 1});
    stage.DrawCanvas(canvas, {200, 200});

    ExpectColor(100, 60, {0, 0, 1, 1});
    ExpectColor(25, 100, {1, 1, 1, 1});          // its edge
    ExpectColor(100, 30, {1, 0, 0, 1});          // where it is cut
    ExpectColor(28, 172, {0.5f, 0, 0, 1});       // beside its round corner
    ExpectColor(100, 100, {1, 1, 0, 1});         // over it
    ExpectColor(100, 120, {0.5f, 0.5f, 0, 1});   // under something see-through
    ExpectColor(100, 160, {0, 0, 0.5f, 1});
}

// Beside a wide window's game only the background shows.
TEST(Stage, TheWorldFollowsTheWindow) {
    OffscreenWindow();
    Stage stage;
    View view(stage.atlas, stage.models);
    view.ground.Box({-1, -1}, {0, 1}, Paint::Plain({0, 1, 0, 1}));
    constexpr ViewMatrix flat = {{1, 0, 0, 0, 0, 1, 0, 0, 0, 0, 1, 0, 0, 0, 0, 1}};
    for (int left : {0, 60}) {
        stage.Begin(200 - 2 * left, 200, {1, 0, 0, 1}, left);
        stage.Draw(view, flat);
        ExpectColor(left + 5, 100, {0, 1, 0, 1});
        ExpectColor(95, 195, {0, 1, 0, 1});
        ExpectColor(105, 100, {1, 0, 0, 1});
        ExpectColor(195 - left, 5, {1, 0, 0, 1});
        if (left) ExpectColor(left - 5, 100, {1, 0, 0, 1});
    }
    EXPECT_EQ(glGetError(), GLenum(GL_NO_ERROR));
}

// Anybody can fill it, with a few lines in a language of many letters.
TEST(Stage, AFullAtlasHasRoomAgainInTheNextFrame) {
    OffscreenWindow();
    Stage stage;
    while (stage.atlas.Take(500, 500).width) {}
    stage.Begin(200, 200, {1, 1, 1, 1});
    Painter canvas(stage.atlas, stage.models);
    auto& font = FindFont("text");
    canvas.Symbol(font, font.GlyphOf(U'I'), {}, {200, 200}, Paint::Plain({1, 0, 0, 1}));
    stage.DrawCanvas(canvas, {200, 200});
    ExpectColor(100, 100, {1, 0, 0, 1});
}
