#include "engine/outside/folders.h"
#include <cstdlib>
#include <filesystem>
#include <pwd.h>
#include <unistd.h>

namespace Engine {

static std::string DataFolder() {
    if (auto* data = std::getenv("XDG_DATA_HOME"); data && *data) return std::string(data) + "/tolvane";
    auto* home = std::getenv("HOME");
    if (auto* user = home && *home ? nullptr : getpwuid(getuid())) home = user->pw_dir;
    return std::string(home ? home : ".") + "/.local/share/tolvane";
}

static std::string TemporaryFolder() {
    std::error_code isMissing;
    auto folder = std::filesystem::temp_directory_path(isMissing);
    return (isMissing ? "/tmp" : folder) / "tolvane";
}

std::string Folders::persistent = DataFolder();
std::string Folders::temporary = TemporaryFolder();

}
