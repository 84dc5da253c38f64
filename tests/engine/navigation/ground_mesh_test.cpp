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

TEST_F(GroundMeshTest, AnAgentKeepsItsPlaceInTheWorldWhileItWalks) {
    Show("Squad\n    Soldier at=0,20,-40: NavigationAgent speed=10 acceleration=1000");
    auto* soldier = FindByName("Soldier");
    EXPECT_NEAR(soldier->WorldPosition().y, 1, 0.2);  // it has stepped onto the ground
    FindByName("Squad")->SetLocalPosition({5, 0, 0});
    Run();
    EXPECT_EQ(soldier->WorldPosition().x, 5);
    soldier->Get<NavigationAgent>()->GoTo({5, 0, -20});
    FindByName("Squad")->SetLocalPosition({20, 0, 0});
    Run();
    EXPECT_NEAR(soldier->WorldPosition().x, 5, 0.001);
    EXPECT_NEAR(soldier->WorldPosition().z, -39, 0.001);
    soldier->SetLocalPosition({0, 0, -30});  // somebody puts it elsewhere
    Run();
    EXPECT_LT((soldier->WorldPosition() - Vector3{20, 1, -30}).Length(), 1.1f);
}

TEST_F(GroundMeshTest, AgentsGiveWay) {
    Show(R"(
Tank at=0,0,-40: NavigationAgent speed=10 radius=4 priority=10
Soldier at=0,0,-30: NavigationAgent speed=10 radius=2 priority=20
House at=0,0,-15: NavigationAgent speed=0 radius=4 priority=0
One at=30,0,-40: NavigationAgent speed=5
Two at=30,0,-20: NavigationAgent speed=5
)");
    auto Place = [](const char* name) { return FindByName(name)->WorldPosition(); };
    constexpr float Step = 1;  // the last one may take some of the room
    Get<NavigationAgent>("Tank")->GoTo({0, 0, -25});
    Get<NavigationAgent>("One")->GoTo({30, 0, -20});  // these two meet
    Get<NavigationAgent>("Two")->GoTo({30, 0, -40});
    Run(80);
    EXPECT_NEAR(Place("Tank").x, 0, 0.01);
    EXPECT_NEAR(Place("Tank").z, -25, 0.01);
    EXPECT_GT((Place("Soldier") - Place("Tank")).Length(), 5.9f - Step);
    EXPECT_NEAR(Place("One").z, -20, 0.01);
    EXPECT_NEAR(Place("Two").z, -40, 0.01);
    Get<NavigationAgent>("Tank")->GoTo({0, 0, -14});  // no room there
    Run(40);
    EXPECT_FALSE(Get<NavigationAgent>("Tank")->IsWalking());
    EXPECT_GT((Place("House") - Place("Tank")).Length(), 7.9f - Step);
    EXPECT_EQ(Place("House").z, -15);
}

TEST_F(GroundMeshTest, AgentsGetToTheirPlacesPastOthers) {
    Show(R"(
Left at=-7,0,-40: NavigationAgent speed=2 radius=6 priority=10
Right at=7,0,-40: NavigationAgent speed=2 radius=6 priority=10
Behind at=0,0,-50: NavigationAgent speed=20 radius=6 priority=20
Guard at=0,0,-10: NavigationAgent speed=10 radius=2 priority=30
)");
    auto Place = [](const char* name) { return FindByName(name)->WorldPosition(); };
    Get<NavigationAgent>("Left")->GoTo({-7, 0, 40});
    Get<NavigationAgent>("Right")->GoTo({7, 0, 40});
    Get<NavigationAgent>("Behind")->GoTo({0, 0, 20});
    Run(60);
    EXPECT_NEAR(Place("Behind").z, 20, 0.01);
    EXPECT_NEAR(Place("Guard").z, -10, 4);  // he went back when all had passed him
}
