// How long a player waits, and what the game takes: from the start of the process to the login on the wire, and the
// memory held in the menu. The second start counts, and the stand-in server is a part of both.
#include <chrono>
#include <cstdio>
#include <cstdlib>
#include <filesystem>
#include <fstream>
#include "base/log/log.h"
#include "common/triggers/trigger_keys.h"
#include "common/triggers/trigger_system.h"
#include "engine/frame/frame.h"
#include "engine/outside/folders.h"
#include "engine/scenes/scenes.h"
#include "framework/core.h"
#include "server/game_server.h"

using namespace Kestrova;
using namespace Kestrova::Client;

static double Now() {
    return std::chrono::duration<double>(std::chrono::steady_clock::now().time_since_epoch()).count();
}

static double Megabytes() {
    std::ifstream status("/proc/self/status");
    for (std::string word; status >> word;)
        if (word == "VmRSS:" && status >> word) return std::stod(word) / 1024;
    return 0;
}

static void Play(const std::string& folder, double begin) {
    Folders::persistent = folder;
    Server::GameServer server;
    Core::Configuration()->MainWsRpcClient->url = server.Url();
    Scenes::Load("init");
    double login = 0;
    while (Scenes::ActiveName() != "main_menu") {
        Frame::Run();
        Frame::AwaitNext();
        if (!login && server.Await("auth.loginPvp", 1, 0)) login = Now() - begin;
    }
    for (int i = 0; i < 60; ++i) Frame::Run();
    std::printf("login after %.0f ms (at most 500), %.0f MB in the menu (at most 64)\n", login * 1000, Megabytes());
}

int main(int count, char** arguments) {
    Log::Disable();
    Core::Configuration()->Core->LoggingEnabled = false;
    if (count == 3) return Play(arguments[1], std::atof(arguments[2])), 0;

    char folder[] = "/tmp/tolvane-bench-XXXXXX";
    if (!mkdtemp(folder)) return 1;
    Folders::persistent = folder;
    Core::Resolve<TriggerSystem>()->SetBoolParameter(TriggerBoolParameters::is_privacy_policy_end, true);
    Frame::Run();  // at its end the answer is stored
    for (auto* output : {" >/dev/null", ""})
        std::system((std::string(arguments[0]) + " " + folder + " " + std::to_string(Now()) + output).c_str());
    std::filesystem::remove_all(folder);
}
