#include "framework/assets/asset_bundle_loader.h"
#include <mutex>
#include "base/files/safe_file.h"
#include "engine/scenes/scenes.h"
#include "server/archive.h"
#include "server/listener.h"
#include "tests/support/fresh_core.h"

namespace Vantrel {
namespace {

struct AssetBundleLoaderTest : testing::Test {
    AssetBundleLoaderTest() { loader.Url = "http://127.0.0.1:" + std::to_string(server.Port()); }

    std::string Load(const std::string& name, bool isInterrupted = false, int64_t fileSize = -1) {
        std::string result;
        std::unique_lock noAnswer(slow, std::defer_lock);
        if (isInterrupted) noAnswer.lock();
        loader.LoadAssetBundle(name, [&](bool isLoaded) { result = isLoaded ? "loaded" : "failed"; }, nullptr, path,
                               fileSize);
        if (isInterrupted) game.Frames(1), loader.InterruptServerLoading();
        game.Await([&] { return !result.empty(); });
        return result;
    }

    std::string archive = Server::Archive({{"Assets/Resources/UI/Icons/Flag.Blue.png", "blue"},
                                           {"assets/readme.txt", "read"},
                                           {"ui/row", "Row\n    Label\n"}});
    std::mutex slow;  // the answer from there comes once a test lets this go
    Server::Listener server{0, {.onOpen = {}, .onFrame = {}, .onRequest = [this](auto& target, auto&) {
        if (target == "/slow") std::lock_guard wait(slow);
        if (target == "/missing") return Server::WebAnswer{404, "nothing here"};
        return Server::WebAnswer{200, target == "/broken" ? "no archive" : archive};
    }}};
    FreshCore game;
    std::string path = game.folder + "/bundle";
    AssetBundleLoader& loader = Core::AssetBundleLoader();
};

}

TEST_F(AssetBundleLoaderTest, DownloadsAndFindsAssets) {
    EXPECT_THROW(loader.LoadByName("common/base", "flag"), OperationException);
    EXPECT_EQ(Load("common/base"), "loaded");
    EXPECT_EQ(ReadFile(path), archive);
    EXPECT_EQ(loader.LoadByName("common/base", "Flag"), "blue");
    EXPECT_EQ(loader.LoadFromResources("common/base", "UI/Icons/Flag"), "blue");
    EXPECT_EQ(loader.LoadByPath("common/base", "assets/readme.txt"), "read");
    EXPECT_EQ(loader.LoadByType("common/base"), "blue");
    EXPECT_TRUE(loader.LoadFromResources("common/base", "readme").IsNull());
    auto* row = loader.LoadByPath<const Template*>("common/base", "ui/row");
    EXPECT_TRUE(row->Top().Child("Label"));
    EXPECT_EQ(loader.LoadByName<const Template*>("common/base", "Row"), row);
    EXPECT_EQ(loader.LoadByType<const Template*>("common/base"), row);
}

TEST_F(AssetBundleLoaderTest, TellsWhenThereIsNoBundle) {
    EXPECT_EQ(Load("missing"), "failed");
    EXPECT_NE(game.TakeLog().find(loader.Url.Text() + "/missing"), std::string::npos);
    EXPECT_EQ(Load("broken"), "failed");
    EXPECT_EQ(Load("larger", false, archive.size() - 1), "failed");
    EXPECT_EQ(Load("slow", true), "failed");
    EXPECT_EQ(Load("next"), "loaded");  // the interruption is over
    EXPECT_EQ(loader.LoadedBundlesKeys().Count(), 1);
}

TEST_F(AssetBundleLoaderTest, AnInterruptionReachesWhatFollowsFromADownload) {
    std::string next;
    std::unique_lock noAnswer(slow);
    loader.LoadAssetBundle("first", [&](bool) {
        loader.InterruptServerLoading();
        loader.LoadAssetBundle("slow", [&](bool isLoaded) { next = isLoaded ? "loaded" : "failed"; }, {}, path + "2");
    }, {}, path);
    game.Await([&] { return !next.empty(); });
    noAnswer.unlock();
    EXPECT_EQ(next, "failed");
    EXPECT_EQ(Load("later"), "loaded");
}

TEST_F(AssetBundleLoaderTest, KeepsItsBundlesWhenTheSceneChanges) {
    ReplaceFile(path, archive);
    float progress = 0;
    loader.LoadAssetBundleFromFile("common/base", path, [&](bool isLoaded) {
        EXPECT_TRUE(isLoaded);
        EXPECT_EQ(progress, 1) << "a bar would stand still before its end";
    }, [&](float part) { progress = part; });
    game.Frames(2);
    game.Content("scenes/next", "Camera");
    Scenes::Load("next");
    game.Frames(2);
    EXPECT_EQ(Scenes::ActiveName(), "next");
    EXPECT_EQ(&Core::AssetBundleLoader(), &loader);
    EXPECT_EQ(Core::AssetBundleLoader().LoadedBundlesKeys().Count(), 1);
}

}
