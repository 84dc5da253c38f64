#include "engine/scenes/bundle.h"
#include <archive.h>
#include <archive_entry.h>
#include <cstring>
#include <filesystem>

namespace Engine {

// The library knows many more kinds, and starts programs of the system for some.
BundleLoad::BundleLoad(const std::string& file) : in(archive_read_new(), archive_read_free) {
    archive_read_support_format_zip(in.get());
    archive_read_support_format_tar(in.get());
    archive_read_support_filter_gzip(in.get());
    isOpen = archive_read_open_filename(in.get(), file.c_str(), 65536) == ARCHIVE_OK;
    std::error_code unknown;
    size = isOpen ? double(std::filesystem::file_size(file, unknown)) : 0;
}

bool BundleLoad::Continue() {
    constexpr size_t Enough = 4'000'000;  // bytes in one frame
    for (size_t read = 0; isOpen && read < Enough;) {
        isOpen = ReadFile();
        if (isOpen) read += bundle->contents[bundle->paths.Last()].size();
    }
    return isOpen;
}

// A file that ends too early is no bundle, and neither is one that would fill the memory.
bool BundleLoad::ReadFile() {
    archive_entry* entry;
    int status;
    do status = archive_read_next_header(in.get(), &entry);
    while (status == ARCHIVE_OK && archive_entry_filetype(entry) != AE_IFREG);
    isWhole = status == ARCHIVE_EOF;
    if (status != ARCHIVE_OK) return false;
    const char* path = archive_entry_pathname(entry);
    if (!path) return false;
    auto& content = bundle->contents[path];
    unpacked += strlen(path);
    char block[65536];
    la_ssize_t count = 0;
    while (unpacked <= Most && (count = archive_read_data(in.get(), block, sizeof block)) > 0) {
        content.append(block, count);
        unpacked += count;
    }
    bundle->paths.Add(path);
    return unpacked <= Most && count == 0;
}

float BundleLoad::Progress() const {
    if (!isOpen) return 1;
    return size > 0 ? float(double(archive_filter_bytes(in.get(), -1)) / size) : 0;
}

Ref<Bundle> Bundle::Load(const std::string& file) {
    BundleLoad load(file);
    while (load.Continue()) {}
    return load.Result();
}

String Bundle::Text(std::string_view path) const {
    auto found = contents.find(path);
    return found == contents.end() ? String() : String(found->second);
}

const Template* Bundle::FindTemplate(std::string_view path) {
    auto known = templates.find(path);
    if (known != templates.end()) return known->second.get();
    auto text = Text(path);
    if (text.IsNull()) return nullptr;
    return (templates[std::string(path)] = Template::Read(text, std::string(path))).get();
}

}
