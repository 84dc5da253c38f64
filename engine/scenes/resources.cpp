/*
 * Hands out content files as text. Paths are looked up first among the replacements, then in a
 * listing of the folder made once.
 */
#include "engine/scenes/resources.h"
#include <filesystem>
#include <fstream>
#include <set>
#include <sstream>

namespace Engine {

std::string Resources::folder = "content";
std::map<std::string, String, std::less<>> Resources::replaced;

static const std::set<std::string, std::less<>>& Known() {
    // Filled by the first call and kept, so a file or folder that changes afterwards isn't
    // noticed.
    static const auto known = [] {
        std::set<std::string, std::less<>> paths;
        for (auto& entry : std::filesystem::recursive_directory_iterator(Resources::folder))
            if (entry.is_regular_file())
                paths.insert(std::filesystem::relative(entry.path(), Resources::folder).generic_string());
        return paths;
    }();
    return known;
}

bool Resources::Exists(std::string_view path) { return replaced.contains(path) || Known().contains(path); }

String Resources::Text(std::string_view path) {
    if (auto found = replaced.find(path); found != replaced.end()) return found->second;
    if (!Exists(path)) return {};
    std::ifstream in(folder + "/" + std::string(path), std::ios::binary);
    std::ostringstream text;
    text << in.rdbuf();
    return text.str();
}

// Goes by the listing alone, without the replacements. The added slash makes "scenes" match
// "scenes/a" but not "scenes2/a".
List<String> Resources::All(std::string_view below) {
    List<String> found;
    for (auto& path : Known())
        if (path.starts_with(std::string(below) + "/")) found.Add(path);
    return found;
}

}
