#include <filesystem>
#include "base/files/safe_file.h"
#include "base/json/json_converter.h"
#include "engine/frame/frame.h"
#include "framework/storage/cache.h"
#include "framework/storage/cloud_storage.h"
#include "tests/support/fresh_core.h"

namespace Vantrel {
namespace {

struct StorageTest : testing::Test {
    void Start() {
        game.Restart<CloudStorage>();
        storage = game.Get<Storage>();
    }
    void Put(const char* key, int value) { storage->Put(key, New<CloudStorageMetaInfo>(value)); }
    int Get(const char* key) {
        auto record = storage->Get<CloudStorageMetaInfo>(key);
        return record ? record->lastSaveTime : -1;
    }
    std::string File() { return ReadFile(path).value_or("no file"); }

    FreshCore game;
    std::string path = game.folder + "/storage.db";
    Storage* storage;
};

const char* stamp = "cloudstorage_metainfo\n{\"lastSaveTime\":1700000000}\n";

}

TEST_F(StorageTest, KeepsValuesAcrossProcesses) {
    Start();
    EXPECT_EQ(game.rpc.sent, "save.getSave ");
    Put("audio", 1);
    Put("audio", 2);
    EXPECT_EQ(Get("audio"), 2);
    EXPECT_EQ(File(), "no file");
    game.Frames(1);
    EXPECT_EQ(File(), "cloudstorage_audio\n{\"lastSaveTime\":2}\n" + std::string(stamp));
    Start();
    EXPECT_EQ(game.rpc.sent, "save.getSave ");  // only a device without a file asks
    EXPECT_EQ(Get("audio"), 2);
    EXPECT_TRUE(storage->Remove("audio"));
    EXPECT_FALSE(storage->Remove("audio"));
    game.Frames(1);
    EXPECT_EQ(File(), stamp);
    storage->Clear();
    EXPECT_EQ(Get("audio"), -1);
    game.Frames(1);
    EXPECT_EQ(File(), "");
}

TEST_F(StorageTest, WhatIsPutWhileQuittingReachesTheFile) {
    Start();
    game.Get<Core>()->onApplicationQuit.Add([this] { Put("data", 5); });
    game.End();
    EXPECT_NE(File().find("cloudstorage_data\n{\"lastSaveTime\":5}"), std::string::npos);
}

TEST_F(StorageTest, WhatIsPutWhileTheCoreStopsReachesTheFile) {
    for (bool isRemoved : {false, true}) {
        Start();
        game.Get<Core>()->onStop.Add([this] { Put("data", 5); });
        Core::StopAndDestroyStorageIfYouWant(isRemoved);
        EXPECT_EQ(File() == "no file", isRemoved);
    }
}

TEST_F(StorageTest, ASaveBeforeTheFirstReadKeepsWhatIsThere) {
    for (auto text : {"cloudstorage_data\n{\"lastSaveTime\":7}\n", "cloudstorage_data\r\n{\"lastSaveTime\":7}\r\n",
                      "\xef\xbb\xbf" "cloudstorage_data\n{\"lastSaveTime\":7}"}) {
        ReplaceFile(path, text);
        Start();
        Frame::Leave();
        Frame::Return();
        game.Frames(1);
        EXPECT_EQ(File(), "cloudstorage_data\n{\"lastSaveTime\":7}\n");
        EXPECT_EQ(Get("data"), 7);
    }
}

TEST_F(StorageTest, AFileThatCannotBeReadIsNotReplaced) {
    Start();
    std::filesystem::create_directory(path);  // a folder in its place
    game.TakeLog();
    Frame::Leave();
    game.Frames(1);
    EXPECT_NE(game.TakeLog().find("The storage can't be written"), std::string::npos);
    EXPECT_THROW(storage->Get<CloudStorageMetaInfo>("data"), Exception);
    std::filesystem::remove(path);
    Put("data", 1);  // the next one works again
    game.Frames(1);
    EXPECT_EQ(Get("data"), 1);
}

TEST_F(StorageTest, ABadValueFailsOnlyItsReader) {
    ReplaceFile(path, "cloudstorage_data\nnonsense\ncloudstorage_audio\n{\"lastSaveTime\":3}\ncloudstorage_last");
    Start();
    EXPECT_THROW(Get("data"), FormatException);
    EXPECT_THROW(Get("last"), FormatException);
    EXPECT_EQ(Get("audio"), 3);
}

TEST_F(StorageTest, ALineBreakInAValueMovesNoOther) {
    Start();
    storage->PutSerialized("id", "{\r\n\"lastSaveTime\":\n1}");
    Put("data", 7);
    game.Frames(1);
    Start();
    EXPECT_EQ(Get("id"), 1);
    EXPECT_EQ(Get("data"), 7);
}

TEST_F(StorageTest, ADamagedValueIsNotQuoted) {
    ReplaceFile(path, "cloudstorage_data\n{\"accessToken\":\"at_secret");
    Start();
    try {
        Get("data");
        ADD_FAILURE();
    } catch (const FormatException& failure) {
        EXPECT_EQ(std::string(failure.what()).find("secret"), std::string::npos) << failure.what();
    }
}

TEST(MemoryStorage, KeepsRecordsInAFormOfTheirOwn) {
    struct Plain : JsonConverter {
        const RecordTable& Type() const override { return TableOf<CloudStorageMetaInfo>(); }
        Json Write(const Record& record, const UsualWriter& write) const override {
            return write(record)["lastSaveTime"];
        }
        Ref<Record> Read(const Json& json, const UsualReader&) const override {
            return New<CloudStorageMetaInfo>(json.get<int>());
        }
    };
    JsonSerializationProvider provider;
    MemoryStorage storage;
    storage.serializationProvider = &provider;
    for (auto* text : {"5", "{\"lastSaveTime\":5}"}) {
        provider.AddConverterType<Plain>();
        provider.AddConverterType<Plain>();
        if (*text == '{') provider.RemoveConverterType<Plain>();
        storage.Put("a", New<CloudStorageMetaInfo>(5));
        EXPECT_EQ(storage.GetSerialized("a"), text);
        EXPECT_EQ(storage.Get<CloudStorageMetaInfo>("a")->lastSaveTime, 5);
    }
}

TEST(Cache, KeepsARecordAFile) {
    FreshCore game;
    EXPECT_FALSE(Cache::Load<CloudStorageMetaInfo>("abc"));
    Cache::Save("abc", New<CloudStorageMetaInfo>(5));
    EXPECT_EQ(ReadFile(game.folder + "/temporary/900150983cd24fb0d6963f7d28e17f72"), "{\"lastSaveTime\":5}\n");
    EXPECT_EQ(Cache::Load<CloudStorageMetaInfo>("abc")->lastSaveTime, 5);
}

TEST(SafeFile, LeavesTheOldContentWhenTheNewCannotBeWritten) {
    FreshCore game;
    auto path = game.folder + "/file";
    ReplaceFile(path, "old");
    std::filesystem::create_directory(path + ".new");
    EXPECT_THROW(ReplaceFile(path, "new"), Exception);
    EXPECT_EQ(ReadFile(path), "old");
    std::filesystem::remove(path + ".new");
    std::filesystem::permissions(path, std::filesystem::perms::all);
    ReplaceFile(path, "new");
    EXPECT_EQ(ReadFile(path), "new");
    EXPECT_EQ(std::filesystem::status(path).permissions(), std::filesystem::perms(0600));
}

}
