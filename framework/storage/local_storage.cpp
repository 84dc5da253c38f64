#include "framework/storage/local_storage.h"
#include <filesystem>
#include "base/files/safe_file.h"
#include "base/log/log.h"
#include "engine/outside/folders.h"
#include "framework/core.h"

namespace Vantrel {

std::string LocalStorage::Path() { return Folders::persistent + "/storage.db"; }
bool LocalStorage::Exists() { return std::filesystem::exists(Path()); }
void LocalStorage::RemoveStorage() { std::filesystem::remove(Path()); }

void LocalStorage::OnInjected() {
    core->onApplicationPauseLate.Add(this, &LocalStorage::Save);
    core->onDestroy.Add(this, &LocalStorage::WritePending);
}

String LocalStorage::GetSerialized(const String& key) {
    Load();
    return MemoryStorage::GetSerialized(key);
}

void LocalStorage::PutSerialized(const String& key, const String& json) {
    Load();
    MemoryStorage::PutSerialized(key, json);
    Save();
}

bool LocalStorage::Remove(const String& key) {
    Load();
    if (!MemoryStorage::Remove(key)) return false;
    Save();
    return true;
}

void LocalStorage::Clear() {
    MemoryStorage::Clear();
    isLoaded = true;  // what the file still holds is not read back
    Save();
}

void LocalStorage::Save() {
    if (isWritePending) return;
    isWritePending = true;
    core->StartRoutine(WriteAfterFrame());
}

Routine LocalStorage::WriteAfterFrame() {
    co_await EndOfFrame();
    WritePending();
}

void LocalStorage::WritePending() {
    if (!std::exchange(isWritePending, false)) return;
    try {
        Write();
    } catch (const std::exception& failure) {
        Log::Error("The storage can't be written: {0}", failure.what());
    }
}

// Takes lines that end in LF, CR or both.
static std::string_view TakeLine(std::string_view& text) {
    auto end = text.find_first_of("\r\n");
    auto line = text.substr(0, end);
    text.remove_prefix(std::min(end, text.size()));
    text.remove_prefix(text.starts_with("\r\n") ? 2 : !text.empty());
    return line;
}

// What was put before the file could be read is newer than what it holds.
void LocalStorage::Load() {
    if (isLoaded) return;
    auto content = ReadFile(Path());
    if (!content) return;
    Map<String, String> loaded;
    std::string_view text = *content;
    if (text.starts_with("\xef\xbb\xbf")) text.remove_prefix(3);
    while (!text.empty()) {
        String key = TakeLine(text);
        loaded.Set(key, TakeLine(text));
    }
    for (auto& [key, json] : entries) loaded.Set(key, json);
    entries = loaded;
    isLoaded = true;
}

// Two lines are an entry, so a line break in a value would push all behind it out of place.
static std::string OneLine(std::string text) {
    std::ranges::replace_if(text, [](char c) { return c == '\n' || c == '\r'; }, ' ');
    return text;
}

// A file that can't be read is not replaced: it holds the access token.
void LocalStorage::Write() {
    Load();
    std::string text;
    for (auto& [key, json] : entries) text += key.Text() + "\n" + OneLine(json.Text()) + "\n";
    ReplaceFile(Path(), text);
    isLoaded = true;
}

}
