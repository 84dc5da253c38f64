#include "client/arena/battleparts/flags_controller.h"
#include "engine/navigation/ground_mesh.h"
#include "engine/scenes/find.h"
#include "engine/scenes/resources.h"
#include "engine/space/collider.h"
#include "tests/support/fresh_core.h"

using namespace Engine;

// Squads set out at one end of a lane and reach its flag and the other end.
TEST(ArenasTest, EachHasItsFlagsAndWaysBetweenThem) {
    FreshCore game;
    for (std::string name : {"arena_1", "arena_2", "arena_3", "arena_4", "arena_event_1"}) {
        auto* arena = Scenes::Copy(Template::Get("arenas/prefab_" + name).Top());
        game.Frames(1);
        ASSERT_TRUE(GroundMesh::Load(Resources::Text("navigation/" + name).Text())) << name;
        for (auto* flag : {"Left", "Center", "Right", "MainPlayer", "MainEnemy"}) {
            auto place = FindFirst<Kestrova::Client::FlagsVisualizer>()->object->Child(flag)->WorldPosition();
            EXPECT_TRUE(GroundMesh::IsWalkable({place.x, place.z}, {})) << name << " " << flag;
            auto hit = CastRay({place + Vector3{0, 100, 0}, {0, -1, 0}});
            ASSERT_TRUE(hit) << name << " " << flag;
            EXPECT_NEAR(hit->point.y, GroundMesh::Height({place.x, place.z}), 0.2) << name << " " << flag;
        }
        for (float lane : {-62.f, 0.f, 62.f})
            EXPECT_EQ(GroundMesh::FindCorners({lane, -84}, {lane, 84}, {}).Count(), 2) << name << " " << lane;
        Destroy(arena);
    }
    GroundMesh::Release();
}
