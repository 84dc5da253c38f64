// How long a player waits, and what the game takes: from the start of the process to the login on the wire, and the
// memory held in the menu and in a battle of 60 squads. The second start counts, and the stand-in server is a part of
// all.
#include <chrono>
#include <filesystem>
#include <fstream>
#include "base/log/log.h"
#include "bench/frames.h"
#include "bench/table.h"
#include "engine/outside/folders.h"
#include "engine/scenes/scenes.h"
#include "framework/core.h"
#include "server/device.h"
#include "server/game_server.h"

using namespace Kestrova;

static double Now() {
    return std::chrono::duration<double>(std::chrono::steady_clock::now().time_since_epoch()).count();
}

static double Megabytes() {
    std::ifstream status("/proc/self/status");
    for (std::string word; status >> word;)
        if (word == "VmRSS:" && status >> word) return std::stod(word) / 1024;
    return 0;
}

static void RunFrames(int count) {
    for (int i = 0; i < count; ++i) Frame::Run(), Frame::AwaitNext();
}

static void Play(const std::string& folder, const std::string& battle, double begin) {
    Folders::persistent = folder;
    Server::PrepareDevice("regular");
    Server::GameServer server({.battle = battle});
    Core::Configuration()->MainWsRpcClient->url = server.Url();
    Scenes::Load("init");
    double login = 0;
    while (Scenes::ActiveName() != (battle.empty() ? "main_menu" : "arena")) {
        RunFrames(1);
        if (!login && server.Await("auth.loginPvp", 1, 0)) login = Now() - begin;
    }
    RunFrames(300);
    if (!battle.empty()) return PrintRow("memory in a battle of 60 squads", Megabytes(), "MB", 96);
    PrintRow("from the start to the login", login * 1000, "ms", 500);
    PrintRow("memory in the menu", Megabytes(), "MB", 64);
    auto idle = MeasureFrames(300, [] {});
    PrintRow("    allocations while nothing happens", idle.leastAllocations, "", 0);
}

int main(int count, char** arguments) {
    Log::output = [](auto, auto) {};
    if (count == 4) return Play(arguments[1], arguments[2], std::atof(arguments[3])), 0;

    char folder[] = "/tmp/tolvane-bench-XXXXXX";
    if (!mkdtemp(folder)) return 1;
    for (auto* rest : {"'' %f >/dev/null", "'' %f", "60 %f"}) {
        char now[64];
        std::snprintf(now, sizeof now, rest, Now());
        std::system((std::string(arguments[0]) + " " + folder + " " + now).c_str());
    }
    std::filesystem::remove_all(folder);
}
