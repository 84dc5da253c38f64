#include "framework/assets/bundle_download.h"
#include <filesystem>
#include "base/log/log.h"

namespace Vantrel {

BundleDownload::BundleDownload(const std::string& url, const std::string& path) : path(path), request(url) {
    std::error_code shownByTheFile;
    std::filesystem::create_directories(std::filesystem::path(path).parent_path(), shownByTheFile);
    request.Receive([this](std::string_view block, int64_t announced) {
        if (!file.is_open()) file.open(this->path, std::ios::binary);
        file.write(block.data(), block.size());
        received += block.size();
        length = announced;
    });
    request.Send();
}

void BundleDownload::Finish() {
    file.close();
    if (received >= length) return;
    Log::Warning("Sonething wrong, loaded {0} of {1} bytes. Clearing downloaded data", received, length);
    std::filesystem::remove(path);
}

}
