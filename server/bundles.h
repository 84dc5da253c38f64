#pragma once
#include <map>
#include "server/listener.h"

namespace Server {

// The content server's files: the game's own content, packed as content/assetBundles.json says, and the manifest.
class Bundles {
public:
    Bundles();
    WebAnswer Answer(const std::string& path) const;  // "manifest.json", "common/base"

private:
    std::map<std::string, std::string> files;
};

}
