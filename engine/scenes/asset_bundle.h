#pragma once
#include <memory>
#include "framework/values/list.h"
#include "framework/values/map.h"
#include "framework/values/string.h"

namespace Engine {

// Content that comes after the game was installed: files in an ordinary archive.
class AssetBundle {
public:
    static std::unique_ptr<AssetBundle> Open(const String& path);  // none for a file that is no archive

    Map<String, String> assets;  // content by path, in the archive's order
};

}
