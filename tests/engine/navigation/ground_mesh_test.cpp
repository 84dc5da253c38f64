#include "engine/navigation/agent.h"
#include "engine/navigation/build_ground.h"
#include "engine/navigation/ground_mesh.h"
#include "tests/support/scene_test.h"

using namespace Engine;

namespace {

class GroundMeshTest : public SceneTest {
protected:
    void SetUp() override {
        SceneTest::SetUp();
        // A wall with one door, which is of kind 8, and a hill behind it.
        ASSERT_TRUE(GroundMesh::Load(BuildGround(R"(
ground -50,-50 50,20 height=1
slope -50,20 50,50 height=1 to=10
gap -50,-2 20,2
gap 30,-2 50,2
kind 8 20,-2 30,2
)", "text")));
    }
    void TearDown() override {
        GroundMesh::Release();
        SceneTest::TearDown();
    }
};

}

TEST_F(GroundMeshTest, HeightsAndWays) {
    EXPECT_NEAR(GroundMesh::Height({0, -20}), 1, 0.2);
    EXPECT_NEAR(GroundMesh::Height({0, 35}), 5.5, 0.3);
    EXPECT_NEAR(GroundMesh::Trace({0, 50, 35}, {0, 0, 35})->y, 5.5, 0.3);
    EXPECT_FALSE(GroundMesh::Trace({0, 50, 0}, {0, 0, 0}));

    auto way = GroundMesh::FindCorners({-30, -20}, {-30, 15}, {});
    ASSERT_EQ(way.Count(), 4);
    EXPECT_NEAR(way[1].x, 20, 1.5);
    EXPECT_NEAR(way.Last().y, 15, 0.01);
    EXPECT_TRUE(GroundMesh::FindCorners({-30, -20}, {-30, 15}, {8}).IsNull());
    EXPECT_EQ(GroundMesh::FindPath({5, 5}, {5, 5}, {}).Count(), 1);

    EXPECT_TRUE(GroundMesh::IsWalkable({25, 0}, {7}));
    EXPECT_FALSE(GroundMesh::IsWalkable({25, 0}, {7, 8}));
    EXPECT_FALSE(GroundMesh::IsWalkable({0, 0}, {}));

    EXPECT_FALSE(GroundMesh::Load("no mesh at all"));
    EXPECT_FALSE(GroundMesh::IsLoaded());
    EXPECT_THROW(BuildGround("ground 0,0 5,5 hight=3", "text"), FormatException);
}

TEST_F(GroundMeshTest, AgentsWalkOverTheGround) {
    Show("Soldier at=0,0,10: NavigationAgent speed=10 acceleration=1000");
    auto* agent = Get<NavigationAgent>("Soldier");
    agent->GoTo({0, 10, 40});
    Run(10);
    auto place = agent->object->WorldPosition();
    EXPECT_NEAR(place.z, 20, 0.01);
    Run(30);
    EXPECT_FALSE(agent->IsWalking());
    EXPECT_NEAR(agent->object->WorldPosition().y, 7, 0.3);
}
