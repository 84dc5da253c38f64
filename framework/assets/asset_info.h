#pragma once
#include "base/values/string.h"

namespace Vantrel {

// What an asset's path tells: "Assets/Resources/UI/Flag.png" is "flag", a "png", and the resource "ui/flag".
struct AssetInfo {
    explicit AssetInfo(const String& path);

    String path;
    String name;
    String extension;
    String resourcePath;  // absent unless it lies below a folder "resources"
};

}
