#include "common/assetbundles/asset_bundle_manager.h"
#include <filesystem>
#include <mutex>
#include <thread>
#include "base/files/safe_file.h"
#include "engine/outside/device.h"
#include "framework/assets/asset_bundle_loader.h"
#include "server/archive.h"
#include "server/listener.h"
#include "tests/support/fresh_core.h"

namespace Kestrova::Client {
namespace {

// A content server that gives each file's answers in turn, the last one again and again.
struct Site {
    void Serve(const std::string& key, std::deque<Server::WebAnswer> answers) {
        std::lock_guard guard(lock);
        files["/" + key] = std::move(answers);
    }
    void ServeManifest(const std::string& bundles, const std::string& version = "1.0.0.0") {
        Serve("manifest.json", {{200, "{\"version\": \"" + version + "\", \"bundles\": [" + bundles + "]}"}});
    }
    Server::WebAnswer Answer(const std::string& target) {
        std::lock_guard guard(lock);
        requests += target.substr(1) + " ";
        auto& answers = files[target];
        if (answers.empty()) return {404, "Nothing is here."};
        auto answer = answers.front();
        if (answers.size() > 1) answers.pop_front();
        return answer;
    }
    std::string TakeRequests() {
        std::lock_guard guard(lock);
        return std::exchange(requests, "");
    }

    std::mutex lock;
    std::map<std::string, std::deque<Server::WebAnswer>> files;
    std::string requests;
    Server::Listener listener{0, {.onOpen = {}, .onFrame = {}, .onRequest = [this](auto& target, auto&) {
        return Answer(target);
    }}};
};

struct AssetBundleManagerTest : testing::Test {
    // A new process with the same files
    void Start() {
        game.Restart<>();
        Core::AssetBundleLoader().Url = "http://127.0.0.1:" + std::to_string(site.listener.Port());
        manager = std::make_unique<AssetBundleManager>();
        manager->ProgressChanged.Add([this](float value) { progress.push_back(value); });
        successes = failures = 0;
        manager->LoadingSuccessful.Add([this](String, float) { ++successes; });
        manager->LoadingFailed.Add([this](String) { ++failures; });
    }
    bool Await(const std::function<bool()>& isSo) { return game.Await(isSo, 0.1f); }
    bool Await(const bool& isDone) {
        return Await([&] { return isDone; });
    }
    // Tells whether all that the game needs has been loaded.
    bool Activate() {
        Start();
        bool isLoaded = false, isOver = false;
        manager->InitializationFinihed.Add([&](bool) { isOver = true; });
        manager->Activate([&] { isLoaded = true; });
        EXPECT_TRUE(Await(isOver));
        manager->InitializationFinihed.Clear();
        return isLoaded;
    }
    static String Loaded(const char* bundle) {
        auto& loader = Core::AssetBundleLoader();
        return loader.LoadedBundlesKeys().Contains(bundle) ? loader.LoadByName(bundle, "word") : nullptr;
    }

    static std::string BundleWith(const std::string& word) { return Server::Archive({{"word.txt", word}}); }
    Site site;
    std::vector<float> progress;
    int successes = 0, failures = 0;  // what follows in the background may come at once
    std::unique_ptr<AssetBundleManager> manager;  // outlives its routines
    FreshCore game;
};

}

TEST_F(AssetBundleManagerTest, FetchesUntilTheFileIsWhole) {
    auto large = BundleWith(std::string(3 << 20, 'x'));
    site.ServeManifest(R"({"key": "common/base", "hashKey": "1", "fileSize": )" + std::to_string(large.size()) + "}");
    site.Serve("common/base", {{200, large, large.size() / 2}, {200, "no archive"}, {200, large}});
    EXPECT_TRUE(Activate());
    EXPECT_EQ(site.TakeRequests(), "manifest.json common/base common/base common/base ");
    EXPECT_EQ(Loaded("common/base").size(), size_t(3 << 20));
    EXPECT_EQ(ReadFile(AssetBundlesCache::GetSavePath("common/base")), large);
    EXPECT_FLOAT_EQ(progress.back(), 0.75f);  // 3 of 1 + 3 megabytes

    EXPECT_TRUE(Activate());
    EXPECT_EQ(site.TakeRequests(), "manifest.json ");
    EXPECT_TRUE(manager->IsContentReady());
}

TEST_F(AssetBundleManagerTest, FetchesWhatHasChanged) {
    site.Serve("a", {{200, BundleWith("old")}});
    site.Serve("b", {{200, BundleWith("same")}});
    site.ServeManifest(R"({"key": "a", "hashKey": "1"}, {"key": "b", "hashKey": "1"})");
    EXPECT_TRUE(Activate());
    site.Serve("a", {{200, BundleWith("new")}});
    site.ServeManifest(R"({"key": "a", "hashKey": "2"}, {"key": "b", "hashKey": "1"})");
    site.TakeRequests();
    EXPECT_TRUE(Activate());
    EXPECT_EQ(site.TakeRequests(), "manifest.json a ");
    EXPECT_EQ(Loaded("a"), "new");
    EXPECT_EQ(Loaded("b"), "same");
}

TEST_F(AssetBundleManagerTest, ReplacesADamagedFileNextTime) {
    site.ServeManifest(R"({"key": "a", "hashKey": "1"})");
    site.Serve("a", {{200, BundleWith("word")}});
    EXPECT_TRUE(Activate());
    auto path = AssetBundlesCache::GetSavePath("a");
    ReplaceFile(path, std::string(ReadFile(path)->size(), 'x'));
    EXPECT_TRUE(Activate());
    EXPECT_TRUE(Loaded("a").IsNull());
    EXPECT_FALSE(manager->IsContentReady());

    int answers = 0;
    bool isLoaded = false;
    manager->LoadAdditionalContent(1, [&](bool result) { ++answers, isLoaded = result; });
    EXPECT_TRUE(Await(isLoaded));
    EXPECT_EQ(answers, 1);
    EXPECT_EQ(Loaded("a"), "word");
}

TEST_F(AssetBundleManagerTest, GoesOnWithTheCacheWhenTheServerFails) {
    site.ServeManifest(R"({"key": "a", "hashKey": "1"})");
    site.Serve("a", {{200, BundleWith("word")}});
    EXPECT_TRUE(Activate());
    site.Serve("manifest.json", {{500, ""}, {200, "{ half"}, {200, R"({"bundles": []})", 5}});
    site.TakeRequests();
    EXPECT_TRUE(Activate());
    EXPECT_EQ(site.TakeRequests(), "manifest.json manifest.json manifest.json ");
    EXPECT_EQ(Loaded("a"), "word");

    site.ServeManifest(R"({"key": "b"})");
    EXPECT_FALSE(Activate());
    EXPECT_EQ(site.TakeRequests(), "manifest.json b b b ");
    EXPECT_EQ(AssetBundlesCache::SizeOf("b"), -1);
}

TEST_F(AssetBundleManagerTest, TakesNothingOlderThanTheClient) {
    site.Serve("a", {{200, BundleWith("word")}});
    struct { const char *remote, *client; bool isOutdated; } cases[] = {
        {"1.2.3.4", "1.2.3.4", false}, {"1.2.3.5", "1.2.3.4", false}, {"2.0.0.0", "1.5.0.0", true},
        {"1.2.3", "1.2.3.4", true},    {"1.2.3.4", "1.2.3", true},    {"1.2.3.4.5", "1.2.3.4", true},
        {"1.2.x.4", "1.2.3.4", true},  {"", "1.2.3.4", true},         {"99999999999.0.0.0", "1.0.0.0", true}};
    for (auto& [remote, client, isOutdated] : cases) {
        site.ServeManifest(R"({"key": "a"})", remote);
        Start();
        std::filesystem::remove_all(game.folder + "/AssetBundles");
        Core::Configuration()->Version->currentVersion = client;
        bool isLoaded = false;
        manager->Activate([&] { isLoaded = true; });
        EXPECT_TRUE(Await(isLoaded));
        EXPECT_EQ(manager->IsRemoteManifestOutdated(), isOutdated) << remote << " for " << client;
        EXPECT_TRUE(isOutdated || !Loaded("a").IsNull());  // an outdated one follows in the background
    }
    EXPECT_TRUE(Await([&] { return successes == 1; }));
}

TEST_F(AssetBundleManagerTest, TriesAgainAfterAWhile) {
    site.ServeManifest(R"({"key": "a"})", "none");
    EXPECT_TRUE(Activate());
    EXPECT_TRUE(Await([&] { return failures == 1; }));
    EXPECT_EQ(site.TakeRequests(), "manifest.json a a a ");
    for (int i = 0; i < 40; ++i) {
        std::this_thread::sleep_for(std::chrono::milliseconds(2));
        game.Frames(1, 0.1f);
    }
    EXPECT_EQ(site.TakeRequests(), "");
    EXPECT_TRUE(Await([&] { return failures == 2; }));
}

TEST_F(AssetBundleManagerTest, AScreenThatFailsStopsNoDownload) {
    site.ServeManifest(R"({"key": "a"})");
    site.Serve("a", {{200, BundleWith("word")}});
    Start();
    manager->LoadingStarted.Add([](String) { throw OperationException("no window"); });
    manager->ProgressChanged.Add([](float) { throw OperationException("no bar"); });
    manager->LoadingSuccessful.Add([](String, float) { throw OperationException("no tick"); });
    bool isLoaded = false;
    manager->Activate([&] { isLoaded = true; });
    EXPECT_TRUE(Await(isLoaded));
}

TEST_F(AssetBundleManagerTest, WaitsForALineThatCostsNothing) {
    site.Serve("a", {{200, BundleWith("word")}});
    site.ServeManifest(R"({"key": "a"})");
    Start();
    ThisDevice::network = ThisDevice::Network::Carrier;
    bool isLoaded = false;
    manager->Activate([&] { isLoaded = true; });
    EXPECT_TRUE(Await([&] { return game.TakeLog().find("[ContentLoadingStandaloneWindow]") != std::string::npos; }));
    game.Frames(20, 0.1f);
    EXPECT_FALSE(isLoaded);
    ThisDevice::network = {};
    EXPECT_TRUE(Await(isLoaded));
}

TEST_F(AssetBundleManagerTest, RemembersTheSagaLevel) {
    EXPECT_EQ(AssetBundleManager::LoadSagaLevel(), 1);
    AssetBundleManager::SaveSagaLevel(27);
    EXPECT_EQ(AssetBundleManager::LoadSagaLevel(), 27);
    ReplaceFile(game.folder + "/sagalevel.txt", "27x");
    EXPECT_EQ(AssetBundleManager::LoadSagaLevel(), 1);
}

}
