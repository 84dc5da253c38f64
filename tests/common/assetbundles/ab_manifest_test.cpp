#include "base/text/format.h"
#include "common/assetbundles/ab_manifest.h"
#include "common/assetbundles/asset_bundles_db.h"
#include "tests/support/fresh_core.h"

namespace Kestrova::Client {

TEST(ABManifest, ReadsWhatItWrites) {
    auto manifest = ABManifest::LoadFromJson(R"({"extra": 1, "bundles": [
        {"key": "common/base", "hashKey": "Ab", "fileSize": 5000000000, "isOptional": true},
        {"key": "arenas"}]})");
    EXPECT_EQ(manifest->version, "0.0.0.0");
    EXPECT_EQ(manifest->bundles[0]->Megabytes(), 4768);
    EXPECT_EQ(manifest->bundles[1]->fileSize, -1);
    manifest->version = "1.2.3.4";
    auto json = manifest->ToJson();
    EXPECT_EQ(ABManifest::LoadFromJson(json)->ToJson(), json);
    EXPECT_NE(json.find("\"hashKey\": null"), std::string::npos);

    auto mandatory = manifest->CutOptionalBundles();
    EXPECT_EQ(mandatory->bundles.Count(), 1);
    EXPECT_EQ(mandatory->version, "0.0.0.0");
}

TEST(ABManifest, SkipsKeysThatLeadOutOfTheCache) {
    FreshCore game;
    for (auto key : {"", "/etc/passwd", "manifest.json", "./manifest.json", "manifest.json\\u0000", "../storage.db",
                     "common/../../storage.db", "common/.."}) {
        auto json = Format(R"({{"bundles": [{{"key": "{0}"}}, {{"key": "..a/b.c"}}]}})", key);
        auto manifest = ABManifest::LoadFromJson(json);
        ASSERT_EQ(manifest->bundles.Count(), 1) << key;
        EXPECT_EQ(manifest->bundles[0]->key, "..a/b.c");
        EXPECT_NE(game.TakeLog().find("warning"), std::string::npos);
    }
}

TEST(ABManifest, IsNoneWhenDamaged) {
    FreshCore game;
    for (auto text : {"", "null", "{", "[]", R"({"bundles": null})", R"({"bundles": [null]})",
                      R"({"bundles": [{"fileSize": "1"}]})"})
        EXPECT_FALSE(ABManifest::LoadFromJson(text)) << text;
}

TEST(AssetBundlesDB, KnowsTheBundleOfEachFile) {
    AssetBundlesDB db;
    db.Parse(R"({"old": {"key": "old", "bundleDependencies": ["common"]}})");
    db.SetAssetBundle("icons/flag.big.png", "old");
    db.SetAssetBundle("icons/flag.big.png", "new");
    EXPECT_TRUE(db.bundles["old"]->assets.IsEmpty());
    auto asset = db.bundles["new"]->assets["icons/flag.big.png"];
    EXPECT_EQ(asset->name, "flag");
    EXPECT_EQ(asset->extension, "big");

    auto manifest = ABManifest::LoadFromJson(R"({"bundles": [{"key": "gone"}, {"key": "new", "hashKey": "kept"}]})");
    db.UpdateManifest(*manifest);
    EXPECT_EQ(manifest->bundles.Count(), 2);
    EXPECT_EQ(manifest->bundles[0]->hashKey, "kept");
    EXPECT_EQ(manifest->bundles[1]->bundleDependencies[0], "common");

    db.SetAssetBundle("icons/flag.big.png", "");
    EXPECT_TRUE(db.bundles["new"]->assets.IsEmpty());
}

}
