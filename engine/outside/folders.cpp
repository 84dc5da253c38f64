#include "engine/outside/folders.h"
#include <cstdlib>
#include <filesystem>

namespace Engine {

static std::string DataFolder() {
    if (auto* data = std::getenv("XDG_DATA_HOME"); data && *data) return std::string(data) + "/tolvane";
    auto* home = std::getenv("HOME");
    return std::string(home ? home : ".") + "/.local/share/tolvane";
}

std::string Folders::persistent = DataFolder();
std::string Folders::temporary = std::filesystem::temp_directory_path() / "tolvane";

}
