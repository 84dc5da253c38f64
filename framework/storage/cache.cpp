#include "framework/storage/cache.h"
#include "engine/outside/folders.h"
#include "framework/storage/safe_file.h"

namespace Vantrel {

String Cache::ReadCacheFile(const String& fileName) {
    auto content = ReadFile(Folders::temporary + "/" + fileName.Text());
    return content ? String(*content) : String();
}

void Cache::WriteCacheFile(const String& fileName, const String& value) {
    ReplaceFile(Folders::temporary + "/" + fileName.Text(), value.Text() + "\n");
}

}
