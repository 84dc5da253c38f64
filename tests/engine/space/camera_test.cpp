#include "engine/space/billboard.h"
#include "engine/space/camera.h"
#include "engine/space/collider.h"
#include "tests/support/scene_test.h"

using namespace Engine;

using CameraTest = SceneTest;

static void ExpectNear(Vector3 a, Vector3 b, float tolerance = 0.05f) {
    EXPECT_LT((a - b).Length(), tolerance) << a.x << "," << a.y << "," << a.z;
}

TEST_F(CameraTest, PointsOfTheScreenAndTheWorld) {
    for (bool isOrthographic : {true, false}) {
        Frame::Reset();
        Show(R"(Eye tag=MainCamera at=0,610,-392 angles=58,0,0: Camera size=100 fieldOfView=30)");
        auto* camera = Camera::Main();
        camera->isOrthographic = isOrthographic;
        auto ray = camera->RayThrough({540, 960});
        ExpectNear(ray.At(-ray.origin.y / ray.direction.y), {0, 0, -10.83f});
        Vector3 point = {30, 5, 60};
        auto seen = camera->ToScreen(point);
        ExpectNear(camera->FromScreen(seen), point);
        EXPECT_GT(seen.x, 540);
        EXPECT_GT(seen.y, 960);
        EXPECT_LT(camera->ToViewport({0, 700, -800}).z, 0);
    }
}

TEST_F(CameraTest, RaysMeetCollidersByDistance) {
    Show(R"(
Eye tag=MainCamera at=0,0,-10: Camera
Far at=0,0,5: BoxCollider size=4,4,4
Near at=0,0,0 angles=0,45,0: BoxCollider
Column at=3,0,0: CapsuleCollider radius=1 height=6
Sheet at=0,0,-2: FlatCollider size=2,2
Ghost at=0,0,-5 layer=2: BoxCollider
)");
    auto hits = CastRayThrough({{0, 0, -10}, {0, 0, 1}});
    std::string names;
    for (auto& hit : hits) names += hit.collider->object->name.Text() + " ";
    EXPECT_EQ(names, "Near Far Sheet ");
    EXPECT_NEAR(hits[0].distance, 10 - std::sqrt(0.5f), 0.001);
    EXPECT_EQ(CastRayFromScreen({540, 960})->collider, hits[0].collider);
    EXPECT_FALSE(CastRayFromScreen({0, 0}));
    EXPECT_EQ(hits[1].normal, (Vector3{0, 0, -1}));
    EXPECT_EQ(hits[2].normal, (Vector3{0, 0, -1}));
    EXPECT_NEAR(std::abs(hits[0].normal.x), std::sqrt(0.5f), 0.001);
    struct Case { float y, distance, up; } cases[] = {{0, 9, 0}, {1.9f, 9, 0}, {2.5f, 9.134f, 0.5f}, {3.1f, -1, 0}};
    for (auto& test : cases) {
        auto hit = CastRay({{3, test.y, -10}, {0, 0, 1}}).value_or(RayHit{.distance = -1});
        EXPECT_NEAR(hit.distance, test.distance, 0.001) << test.y;
        EXPECT_NEAR(hit.normal.y, test.up, 0.001) << test.y;
    }
    Get<BoxCollider>("Near")->SetEnabled(false);
    EXPECT_EQ(CastRay({{0, 0, -10}, {0, 0, 1}})->collider->object->name, "Far");
}

TEST_F(CameraTest, ABillboardFacesIt) {
    Show(R"(
Eye tag=MainCamera at=0,610,-392 angles=58,180,0: Camera
Level: Billboard
Tank angles=0,70,0
    Badge: Billboard
)");
    for (auto* name : {"Level", "Badge"})
        ExpectNear(FindByName(name)->World().forward, FindByName("Eye")->World().forward, 0.001f);
}

TEST_F(CameraTest, AnglesReadBackAsSet) {
    Show("Outer at=1,2,3\n    Inner at=0,0,2");
    auto *outer = FindByName("Outer"), *inner = FindByName("Inner");
    outer->SetLocalAngles({10, -90, 370});
    EXPECT_EQ(outer->LocalAngles(), (Vector3{10, 270, 10}));
    outer->SetLocalAngles({0, 90, 0});
    ExpectNear(inner->WorldPosition(), {3, 2, 3}, 0.001f);
    inner->SetWorldRotation({});
    ExpectNear(inner->LocalAngles(), {0, 270, 0}, 0.001f);
    for (Vector3 angles : {Vector3{20, 30, 40}, {300, 200, 100}, {0, 0, 0}, {90, 20, 0}})
        ExpectNear(Rotation::FromAngles(angles).Angles(), angles, 0.05f);
    auto halfWay = Mix(Rotation(), Rotation::LookAlong({1, 0, 0}), 0.5f);
    ExpectNear(halfWay.Angles(), {0, 45, 0}, 0.001f);
}

TEST_F(CameraTest, PlacesFollowWhateverMovesAbove) {
    Show("Squad\n    Tank\n        Turret at=0,0,1\nCanvas: Canvas kind=InWorld\n    Bar: Image");
    auto *squad = FindByName("Squad"), *tank = FindByName("Tank"), *turret = FindByName("Turret");
    auto* bar = FindByName("Bar");
    struct Step { const char* what; std::function<void()> move; Vector3 place; } steps[] = {
        {"at first", [] {}, {0, 0, 1}},
        {"moved", [&] { squad->SetLocalPosition({5, 0, 0}); }, {5, 0, 1}},
        {"turned", [&] { tank->SetLocalAngles({0, 90, 0}); }, {6, 0, 0}},
        {"scaled", [&] { squad->SetLocalScale({2, 2, 2}); }, {7, 0, 0}},
        {"put elsewhere", [&] { tank->SetWorldPosition({0, 0, 3}); }, {2, 0, 3}},
        {"alone", [&] { tank->SetParent(nullptr, true); }, {2, 0, 3}},
        {"onto a canvas", [&] { tank->SetParent(bar); }, {2, 0, 3}},
        {"with the canvas", [&] { bar->rectangle->anchoredPosition.x = 4; }, {6, 0, 3}},
    };
    for (auto& step : steps) {
        SCOPED_TRACE(step.what);
        step.move();
        ExpectNear(turret->WorldPosition(), step.place, 0.001f);
    }
}
