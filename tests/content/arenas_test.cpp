#include "engine/navigation/ground_mesh.h"
#include "engine/space/collider.h"
#include "tests/support/scene_test.h"

using namespace Engine;

using ArenasTest = SceneTest;

// Squads set out at one end of a lane and reach its flag and the other end.
TEST_F(ArenasTest, EachHasItsFlagsAndWaysBetweenThem) {
    for (std::string name : {"arena_1", "arena_2", "arena_3", "arena_4", "arena_event_1"}) {
        Frame::Reset();
        Scenes::Copy(Template::Get("arenas/prefab_" + name).Top());
        Run();
        ASSERT_TRUE(GroundMesh::Load(Resources::Text("navigation/" + name).Text())) << name;
        for (auto* flag : {"Left", "Center", "Right", "MainPlayer", "MainEnemy"}) {
            auto place = FindByName(flag)->WorldPosition();
            EXPECT_TRUE(GroundMesh::IsWalkable({place.x, place.z}, {})) << name << " " << flag;
            auto hit = CastRay({place + Vector3{0, 100, 0}, {0, -1, 0}});
            ASSERT_TRUE(hit) << name << " " << flag;
            EXPECT_NEAR(hit->point.y, GroundMesh::Height({place.x, place.z}), 0.2) << name << " " << flag;
        }
        for (float lane : {-62.f, 0.f, 62.f})
            EXPECT_EQ(GroundMesh::FindCorners({lane, -84}, {lane, 84}, {}).Count(), 2) << name << " " << lane;
    }
    GroundMesh::Release();
}
