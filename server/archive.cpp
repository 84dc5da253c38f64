#include "server/archive.h"
#include <archive.h>
#include <archive_entry.h>

namespace Server {

static la_ssize_t Append(archive*, void* bytes, const void* block, size_t size) {
    static_cast<std::string*>(bytes)->append(static_cast<const char*>(block), size);
    return la_ssize_t(size);
}

std::string Archive(const std::vector<std::pair<std::string, std::string>>& files) {
    std::string bytes;
    auto* out = archive_write_new();
    archive_write_set_format_zip(out);
    archive_write_zip_set_compression_store(out);  // it won't travel far
    archive_write_set_bytes_in_last_block(out, 1);
    archive_write_open(out, &bytes, nullptr, Append, nullptr);
    for (auto& [path, content] : files) {
        auto* entry = archive_entry_new();
        archive_entry_set_pathname(entry, path.c_str());
        archive_entry_set_size(entry, la_int64_t(content.size()));
        archive_entry_set_filetype(entry, AE_IFREG);
        archive_write_header(out, entry);
        archive_write_data(out, content.data(), content.size());
        archive_entry_free(entry);
    }
    archive_write_free(out);
    return bytes;
}

}
