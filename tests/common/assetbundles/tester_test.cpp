#include "common/assetbundles/tester.h"
#include "common/triggers/trigger_system.h"
#include "common/triggers/triggers_db.h"
#include "engine/scenes/find.h"
#include "engine/scenes/scenes.h"
#include "framework/assets/asset_bundle_loader.h"
#include "server/game_server.h"
#include "tests/support/fresh_core.h"

namespace Kestrova::Client {
namespace {

struct ContentScenes : testing::Test {
    ContentScenes() { Core::Configuration()->AssetBundleLoader->contentUrl = server.ContentUrl(); }

    Server::GameServer server;
    FreshCore game;
};

}

// The game lacks its triggers, and finds them in a bundle once the screen has fetched it.
TEST_F(ContentScenes, BringTheContentBeforeTheServices) {
    game.Content("triggers.json", nullptr);
    Scenes::Load("content_loading");
    game.Frames(2);
    EXPECT_FALSE(Core::HasInstance());
    auto* tester = FindFirst<Tester>();
    tester->OnProgressChanged(0.5f);
    EXPECT_EQ(tester->progressBarText->text, "Loading... (60.0%)");
    EXPECT_FLOAT_EQ(tester->progressBarImage->fill, 0.6f);

    bool hasStarted = false;
    EXPECT_TRUE(game.Await([] { return Core::HasInstance(); }));
    Core::Resolve<Core>()->onStart.Add([&] { hasStarted = true; });
    EXPECT_TRUE(game.Await([&] { return hasStarted; }));
    TriggersDB triggers;
    triggers.Load();
    EXPECT_GT(triggers.info->blocks.Count(), 0);
}

TEST_F(ContentScenes, ListTheServersBundles) {
    Scenes::Load("content_list");
    std::string log;
    EXPECT_TRUE(game.Await([&] { return (log += game.TakeLog()).find("debug: common/base_db") != std::string::npos; }));
    EXPECT_NE(log.find("  =================  http://127.0.0.1"), std::string::npos);
}

}
