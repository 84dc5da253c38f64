#include "engine/outside/recorder.h"
#include <filesystem>
#include <fstream>
#include <utility>
#include "engine/outside/folders.h"

namespace Engine {

static std::vector<std::string> notes;

void Recorder::Write(std::string line) {
    std::error_code ignored;
    std::filesystem::create_directories(Folders::persistent, ignored);
    auto path = Folders::persistent + "/outside.log";
    auto size = std::filesystem::file_size(path, ignored);
    bool isFull = !ignored && size > 1'000'000;
    std::ofstream(path, isFull ? std::ios::trunc : std::ios::app) << line << '\n';
    notes.push_back(std::move(line));
    if (notes.size() > 1000) notes.erase(notes.begin(), notes.begin() + 500);
}

std::vector<std::string> Recorder::TakeNotes() { return std::exchange(notes, {}); }

}
