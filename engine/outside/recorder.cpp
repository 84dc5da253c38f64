#include "engine/outside/recorder.h"
#include <filesystem>
#include <fstream>
#include "engine/outside/folders.h"

namespace Engine {

static std::string RecordPath() { return Folders::persistent + "/outside.log"; }

void Recorder::Write(const std::string& line) {
    std::error_code ignored;
    std::filesystem::create_directories(Folders::persistent, ignored);
    auto size = std::filesystem::file_size(RecordPath(), ignored);
    bool isFull = !ignored && size > 1'000'000;
    std::ofstream(RecordPath(), isFull ? std::ios::trunc : std::ios::app) << line << '\n';
}

std::vector<std::string> Recorder::TakeNotes() {
    std::vector<std::string> notes;
    std::ifstream file(RecordPath());
    for (std::string line; std::getline(file, line);) notes.push_back(line);
    std::filesystem::remove(RecordPath());
    return notes;
}

}
