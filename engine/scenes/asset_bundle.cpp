#include "engine/scenes/asset_bundle.h"
#include <archive.h>
#include <archive_entry.h>

namespace Engine {

std::unique_ptr<AssetBundle> AssetBundle::Open(const String& path) {
    std::unique_ptr<archive, int (*)(archive*)> in(archive_read_new(), archive_read_free);
    archive_read_support_filter_all(in.get());
    archive_read_support_format_all(in.get());
    if (archive_read_open_filename(in.get(), path.c_str(), 65536) != ARCHIVE_OK) return nullptr;

    auto bundle = std::make_unique<AssetBundle>();
    archive_entry* entry;
    int result;
    while ((result = archive_read_next_header(in.get(), &entry)) == ARCHIVE_OK) {
        if (archive_entry_filetype(entry) != AE_IFREG) continue;
        String name = archive_entry_pathname(entry);
        std::string content;
        char block[65536];
        la_ssize_t size;
        while ((size = archive_read_data(in.get(), block, sizeof block)) > 0) content.append(block, size);
        if (size < 0) return nullptr;
        bundle->assets.Set(name, content);
    }
    return result == ARCHIVE_EOF ? std::move(bundle) : nullptr;
}

}
