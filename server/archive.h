#pragma once
#include <string>
#include <utility>
#include <vector>

namespace Server {

// Files, by path and content, in one archive such as the client's bundles are.
std::string Archive(const std::vector<std::pair<std::string, std::string>>& files);

}
