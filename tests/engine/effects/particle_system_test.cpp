#include "engine/effects/particle_system.h"
#include "engine/draw/stage.h"
#include "tests/engine/draw/offscreen.h"
#include "tests/support/scene_test.h"

using namespace Engine;

using ParticleSystemTest = SceneTest;

TEST_F(ParticleSystemTest, ATrailStaysWhereItsSourceWas) {
    OffscreenWindow();
    Stage stage;
    Effect::Kind puff = {.count = 10, .life = {1, 1}, .size = {1, 1}, .growth = 1};
    Effect smoke = {.kinds = {puff}};
    for (bool isTrail : {false, true}) {
        Frame::Reset();
        smoke.kinds[0].isTrail = isTrail;
        Show("Tank: ParticleSystem loops waits");
        auto* particles = Get<ParticleSystem>("Tank");
        particles->effect = &smoke;
        particles->Play();
        for (int i = 0; i < 20; ++i) {
            Run();
            particles->object->SetLocalPosition({i + 1.f, 0, 0});
        }
        Painter painter(stage.atlas, stage.models);
        particles->Paint(painter, particles->object->World(), {});
        float last = 20;
        for (auto& quad : painter.quads) last = std::min(last, quad.center.x);
        EXPECT_NEAR(last, isTrail ? 10 : 20, 1.1f);
    }
}

TEST_F(ParticleSystemTest, OnACanvasTheyFollowTheScreen) {
    OffscreenWindow();
    Stage stage;
    Effect spark = {.kinds = {{.isBurst = true, .count = 1, .life = {1, 1}, .size = {8, 8}}}};
    float whole = 0;
    for (float part : {1.f, 0.5f}) {
        Frame::Reset();
        Screen::size = Vector2{1080, 1920} * part;
        Show("Canvas: Canvas\n    Sparks size=10,10: ParticleSystem");
        auto* particles = Get<ParticleSystem>("Sparks");
        particles->effect = &spark;
        Painter painter(stage.atlas, stage.models);
        particles->Paint(painter, particles->object->World(), {});
        ASSERT_EQ(painter.quads.size(), 1u);
        float size = painter.quads[0].right.Length();
        if (part == 1) whole = size;
        EXPECT_NEAR(size, whole * part, 0.01f);
    }
}

TEST_F(ParticleSystemTest, ALoopedBurstComesAgain) {
    OffscreenWindow();
    Stage stage;
    Effect spark = {.kinds = {{.isBurst = true, .count = 3, .life = {0.3f, 0.3f}, .size = {1, 1}}}};
    for (bool loops : {false, true}) {
        Frame::Reset();
        Show("Tank: ParticleSystem waits");
        auto* particles = Get<ParticleSystem>("Tank");
        particles->effect = &spark;
        particles->loops = loops;
        particles->Play();
        std::string seen;
        for (int i = 0; i < 12; ++i) {
            Painter painter(stage.atlas, stage.models);
            particles->Paint(painter, {}, {});
            seen += std::to_string(painter.quads.size());
            Run();
        }
        EXPECT_EQ(seen.substr(0, 2), "33");
        EXPECT_EQ(seen.substr(4, 5), "00000");
        EXPECT_EQ(seen.back(), loops ? '3' : '0');
    }
}
