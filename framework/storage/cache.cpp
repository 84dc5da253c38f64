#include "framework/storage/cache.h"
#include "base/files/safe_file.h"
#include "engine/outside/folders.h"

namespace Vantrel {

String Cache::ReadCacheFile(const String& fileName) {
    auto content = ReadFile(Folders::temporary + "/" + fileName.Text());
    return content ? String(*content) : String();
}

void Cache::WriteCacheFile(const String& fileName, const String& value) {
    ReplaceFile(Folders::temporary + "/" + fileName.Text(), value.Text() + "\n");
}

}
