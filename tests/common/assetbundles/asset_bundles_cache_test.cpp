#include "common/assetbundles/asset_bundles_cache.h"
#include <filesystem>
#include "base/files/safe_file.h"
#include "common/assetbundles/bundle_queues.h"
#include "engine/scenes/scenes.h"
#include "tests/support/fresh_core.h"

namespace Kestrova::Client {
namespace {

struct AssetBundlesCacheTest : testing::Test {
    // What the game comes with: "a" of 3 bytes, "more/b" of 4
    AssetBundlesCacheTest() {
        game.Content("bundles/manifest.json", R"({"version": "1.0.0.0", "bundles": [
            {"key": "a", "fileSize": 3, "hashKey": "a1"}, {"key": "more/b", "fileSize": 4, "hashKey": "b1"}]})");
        game.Content("bundles/a", "aaa");
        game.Content("bundles/more/b", "bbbb");
    }

    std::string Init() {
        std::string reports;
        cache = {};
        cache.Init(*Scenes::Make("Carrier")->Add<AssetBundleManagerBehaviour>(),
                   [&](AssetBundleError error) { reports += NameOf(error) + " "; });
        game.Frames(5);
        return reports;
    }
    void CacheManifest(const std::string& json) { ReplaceFile(AssetBundlesCache::GetSavePath("manifest.json"), json); }
    std::string File(const char* key) { return ReadFile(AssetBundlesCache::GetSavePath(key)).value_or("none"); }

    FreshCore game;
    AssetBundlesCache cache;
};

}

TEST_F(AssetBundlesCacheTest, BeginsWithWhatTheGameComesWith) {
    EXPECT_EQ(Init(), "NoError ");
    EXPECT_EQ(File("more/b"), "bbbb");
    EXPECT_EQ(cache.Manifest->bundles[1]->hashKey, "b1");
    EXPECT_TRUE(cache.HasBundleInCache("a", "a1"));
    EXPECT_FALSE(cache.HasBundleInCache("a", "A1"));
    EXPECT_FALSE(cache.HasBundleInCache("c"));

    ReplaceFile(cache.GetSavePath("a"), "longer");
    EXPECT_TRUE(cache.HasBundleInCache("a"));
    EXPECT_FALSE(cache.HasBundleInCache("a", "a1"));
    cache.SaveAssetBundleToCache("a", "a2");
    ReplaceFile(cache.GetSavePath("c"), "c");
    cache.SaveAssetBundleToCache("c", "c1");

    ReplaceFile(cache.GetSavePath("more/b"), "damaged");
    EXPECT_EQ(Init(), "NoError ");
    EXPECT_EQ(File("a"), "longer");  // a newer one stays
    EXPECT_TRUE(cache.HasBundleInCache("a", "a2"));
    EXPECT_TRUE(cache.HasBundleInCache("c", "c1"));
    EXPECT_EQ(File("more/b"), "bbbb");
}

TEST_F(AssetBundlesCacheTest, SurvivesDamage) {
    CacheManifest("{ half");
    EXPECT_EQ(Init(), "NoError ");
    EXPECT_TRUE(cache.HasBundleInCache("a", "a1"));

    cache.Clear();
    game.Content("bundles/a", "a");
    EXPECT_EQ(Init(), "PackedAssetsBroken NoError ");
    EXPECT_TRUE(cache.HasBundleInCache("more/b", "b1"));

    game.Content("bundles/manifest.json", "{ half");
    EXPECT_EQ(Init(), "PackedAssetsBroken ");
}

TEST_F(AssetBundlesCacheTest, GoesOnWhenFilesCantBeWritten) {
    for (auto* inTheWay : {"a.new", "manifest.json.new"})
        std::filesystem::create_directories(cache.GetSavePath(inTheWay));
    EXPECT_EQ(Init(), "PackedAssetsBroken NoError ");
    EXPECT_TRUE(cache.HasBundleInCache("more/b", "b1"));
}

TEST_F(AssetBundlesCacheTest, NeedsSpaceForWhatIsMissing) {
    constexpr auto manifest = R"({"bundles": [{"key": "large", "fileSize": %}]})";
    auto withSize = [&](int64_t megabytes) {
        return std::string(manifest).replace(std::string(manifest).find('%'), 1, std::to_string(megabytes << 20));
    };
    CacheManifest(withSize(1023));
    EXPECT_EQ(Init(), "NoError ");
    CacheManifest(withSize(1024));
    EXPECT_EQ(Init(), "InsufficientSpace ");

    cache.Clear();
    auto packaged = withSize(1024);
    game.Content("bundles/manifest.json", packaged.c_str());
    EXPECT_EQ(Init(), "InsufficientSpace ");
    EXPECT_EQ(File("manifest.json"), packaged);
}

TEST_F(AssetBundlesCacheTest, ListsAFoldersFilesBeforeThoseBelow) {
    Init();
    std::string files;
    for (auto& file : cache.GetFilesInDirectory(cache.GetSavePath("")))
        files += file.Text().substr(file.Text().rfind('/'));
    EXPECT_TRUE(files == "/manifest.json/a/b" || files == "/a/manifest.json/b") << files;
}

}
