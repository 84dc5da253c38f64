#include "framework/assets/asset_info.h"
#include <algorithm>
#include "base/text/lower_case.h"

namespace Vantrel {

static std::string UpTo(std::string_view text, char end) { return std::string(text.substr(0, text.find(end))); }

AssetInfo::AssetInfo(const String& path) : path(path) {
    std::string lower = LowerCase(path);
    std::string file = lower.substr(lower.rfind('/') + 1);
    name = UpTo(file, '.');
    extension = UpTo(file.substr(std::min(name.size() + 1, file.size())), '.');
    constexpr std::string_view resources = "resources/";
    if (auto place = lower.find(resources); place != lower.npos)
        resourcePath = UpTo(lower.substr(place + resources.size()), '.');
}

}
