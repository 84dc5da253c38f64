#include "base/files/safe_file.h"
#include <cerrno>
#include <cstring>
#include <fcntl.h>
#include <filesystem>
#include <sys/stat.h>
#include <unistd.h>
#include "base/values/exceptions.h"

namespace Vantrel {

namespace {

class File {
public:
    File(const std::string& path, int flags) : path(path), handle(open(path.c_str(), flags | O_CLOEXEC, 0600)) {}
    File(const File&) = delete;
    ~File() {
        if (handle >= 0) close(handle);
    }

    // Passes on the result of a call to the system, or throws when it failed.
    template <class Result> Result Check(Result result) const {
        if (result < 0) throw Exception(path + ": " + std::strerror(errno));
        return result;
    }

    std::string path;
    int handle;
};

}

std::optional<std::string> ReadFile(const std::string& path) {
    File file(path, O_RDONLY);
    if (file.handle < 0 && errno == ENOENT) return std::nullopt;
    file.Check(file.handle);
    std::string content;
    char block[16384];
    while (auto size = file.Check(read(file.handle, block, sizeof block))) content.append(block, size);
    return content;
}

void ReplaceFile(const std::string& path, std::string_view content) {
    auto folderPath = std::filesystem::path(path).parent_path();
    std::filesystem::create_directories(folderPath);
    File file(path + ".new", O_WRONLY | O_CREAT | O_TRUNC);
    file.Check(file.handle);
    file.Check(fchmod(file.handle, 0600));  // one that an earlier crash left may be open to others
    while (!content.empty()) content.remove_prefix(file.Check(write(file.handle, content.data(), content.size())));
    file.Check(fsync(file.handle));
    file.Check(rename(file.path.c_str(), path.c_str()));
    File folder(folderPath, O_RDONLY | O_DIRECTORY);
    if (folder.handle >= 0) fsync(folder.handle);
}

}
