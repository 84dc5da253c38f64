#include "client/arena/battleparts/flags_controller.h"
#include "client/common/localisation/strings_initializer.h"
#include "common/content/references_containers.h"
#include "common/strings.h"
#include "engine/navigation/ground_mesh.h"
#include "engine/scenes/find.h"
#include "engine/scenes/resources.h"
#include "engine/space/collider.h"
#include "server/player.h"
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

// A new one takes a line or two in each of these places.
TEST(ArenasTest, ThoseForTrophiesHaveAFieldPicturesChestsAndTexts) {
    FreshCore game;
    game.Start<Kestrova::Client::StringsInitializer>();
    auto& looks = *Template::Get("catalogues/all").Top().Get<Kestrova::Client::ReferencesContainers>();
    auto player = Server::Player::Load("regular");
    int number = 0;
    for (auto& arena : player->arenasInfoList) {
        auto& key = arena->arenaKey;
        SCOPED_TRACE(key);
        EXPECT_EQ(key, Format("arena_{0}", ++number));
        auto field = FindBy(&Kestrova::Client::Battlefield::arena, key, looks.arenaPrefabsContainer->battlefields);
        EXPECT_TRUE(field && Template::Exists("arenas/prefab_" + field->field.Text())) << "content/catalogues/battle";
        EXPECT_TRUE(looks.iconResourcesCommon->GetRangSprite(key)) << "content/catalogues/icons";
        EXPECT_TRUE(looks.iconResourcesMenu->GetPreviewArenaSprite(key)) << "content/catalogues/menu";
        EXPECT_TRUE(player->chestRangeParams->chestRangeData.Find([&](auto& one) { return one->arenaKey == number; }))
            << "server/data/login/chests.json";
        List<String> texts = {Format("str_arena_{0}_name", number - 1), looks.iconResourcesCommon->GetRangId(key)};
        if (number > 1) texts.Add("str_battlepointsreward_task_unlock_" + key);
        for (auto& text : texts) EXPECT_NE(Kestrova::Client::Strings::Get(text), text) << "content/strings.tsv";
    }
}
