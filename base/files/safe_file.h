#pragma once
#include <optional>
#include <string>

namespace Vantrel {

// The whole file, or none when there is no such file. Throws when it is there but can't be read.
std::optional<std::string> ReadFile(const std::string& path);

// Replaces the file as a whole: a crash or a full disk at any moment leaves the old content or the new one.
// Only the owner may read it. Throws when it can't be written; the old file then stays.
void ReplaceFile(const std::string& path, std::string_view content);

}
