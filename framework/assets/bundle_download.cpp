#include "framework/assets/bundle_download.h"
#include <filesystem>
#include "base/log/log.h"
#include "engine/scenes/bundle.h"

namespace Vantrel {

BundleDownload::BundleDownload(const std::string& url, const std::string& path, int64_t fileSize)
    : path(path), request(url) {
    std::error_code shownByTheFile;
    std::filesystem::create_directories(std::filesystem::path(path).parent_path(), shownByTheFile);
    int64_t most = fileSize < 0 ? BundleLoad::Most : std::min(fileSize, BundleLoad::Most);
    request.Receive([this, most](std::string_view block, int64_t announced) {
        if (!file.is_open()) file.open(this->path, std::ios::binary);
        received += block.size();
        if (received > most) throw FormatException(Log::Format("it is larger than {0} bytes", most));
        file.write(block.data(), block.size());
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
