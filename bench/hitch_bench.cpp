// What players feel are single long frames. Here is the longest of each thing that they do for the first time, in
// milliseconds of the main thread's processor time without OpenGL. A cheap phone's core takes about ten times as long,
// so 3 is a hitch there and 20 a freeze.
#include <filesystem>
#include <sys/mman.h>
#include <sys/wait.h>
#include <unistd.h>
#include "base/log/log.h"
#include "bench/frames.h"
#include "bench/table.h"
#include "client/steps.h"
#include "common/triggers/trigger_keys.h"
#include "common/triggers/trigger_system.h"
#include "engine/outside/device.h"
#include "engine/outside/folders.h"
#include "engine/scenes/scenes.h"
#include "engine/time/clock.h"
#include "engine/window/display.h"
#include "framework/core.h"
#include "framework/rpc/rpc_client_factory.h"
#include "server/device.h"
#include "server/game_server.h"

using namespace Kestrova;
using namespace Kestrova::Client;

struct Deed {
    const char* name;
    std::string_view steps;  // as for --do
    double most = 4;
};

struct Start {
    const char *player, *battle;
    enum Device { Known, New, BehindFirstBattle } device;
    std::vector<Deed> deeds;
};

constexpr std::string_view EmptyAtlas = "";  // it was full, so all that is seen has to be drawn anew

static const Start starts[] = {
    {"veteran", "", Start::Known, {
        {"the menu appears", "wait-for PlayBtn", 40},
        {"    arenas", "tap ArenaBtn"},
        {"    shop", "tap ShopButton"},
        {"    chest", "tap DailyChestObj; wait 3"},
        {"    decks", "tap DecksButton"},
        {"    decks, when the picture atlas is full", EmptyAtlas},
        {"    clan's chat", "tap ClansButton"},
        {"    cards to ask the clan for", "call ClanChooseRequestCard.Show"},
        {"    clans to join", "tap ListTab"},
        {"    clan war's map", "tap WarMapTab"},
        {"    clan's buildings", "tap BuildTab"},
        {"    friends", "tap FriendsTab"},
        {"    player's profile", "tap PlayerButton"},
        {"    best players", "tap PlayersTab"},
        {"    best clans", "tap ClansTab"},
        {"    mail", "tap MailTab"},
        {"    events", "tap BattleButton; tap EventsTab"},
        {"    raid", "tap RaidTab"},
        {"    treasure hunt", "tap TreasureTab"},
        {"    clan battles", "tap ClanWarTab"},
    }},
    {"veteran", "", Start::BehindFirstBattle, {{"the menu appears on a new device", "tap Accept; wait-for PlayBtn", 40}}},
    {"regular", "match", Start::Known, {{"a match appears", "wait-for Place1; wait 3", 20}}},
    {"newcomer", "", Start::New, {{"a newcomer's first battle appears", "tap Accept; wait 20", 20}}},
};

static double RunFrame() {
    static int count = 0;
    if (++count % 6 == 0) Core::Resolve<RpcClientFactory>()->IsAlive();  // by then the server has said what it has to
    return MeasureFrames(1, [] {}).milliseconds;
}

static double Longest(const std::string& steps) {
    double longest = 0;
    auto routine = Play(ReadSteps(steps), [](auto) {});
    for (bool goesOn = routine.Step(); goesOn; longest = std::max(longest, RunFrame()))
        if (routine.IsDue(false)) goesOn = routine.Step();
    return longest;
}

static double DrawWithEmptyAtlas() {
    Display other("", 1080, 1920);
    double begin = MillisecondsSpent();
    other.Draw();
    return MillisecondsSpent() - begin;
}

static void Play(const Start& start, const std::string& folder, double* longest) {
    Folders::persistent = folder;
    ThisDevice::network = ThisDevice::Network::Local;
    if (start.device == Start::Known) Server::PrepareDevice(start.player);
    if (start.device == Start::BehindFirstBattle)
        Core::Resolve<TriggerSystem>()->SetBoolParameter(TriggerBoolParameters::is_completed_step_0, true);
    Server::GameServer server({.player = start.player, .folder = folder, .battle = start.battle});
    Core::Configuration()->MainWsRpcClient->url = server.Url();
    Display display("", 1080, 1920);
    display.RunFrame();  // from now on each frame is drawn
    Scenes::Load("init");
    for (int i = 0; i < 5; ++i) RunFrame();  // nothing moves yet
    for (auto& deed : start.deeds) {
        auto took = deed.steps == EmptyAtlas ? DrawWithEmptyAtlas() : Longest(std::string(deed.steps) + "; wait 2; clear");
        *longest = std::min(*longest, took);
        ++longest;
    }
    _exit(0);  // the game needn't end well
}

// The least of three runs, since the machine may have other work.
static void Measure(const Start& start) {
    size_t size = start.deeds.size() * sizeof(double);
    auto* longest = static_cast<double*>(mmap(nullptr, size, PROT_READ | PROT_WRITE, MAP_SHARED | MAP_ANONYMOUS, -1, 0));
    std::fill_n(longest, start.deeds.size(), 1e6);
    for (int run = 0; run < 3; ++run) {
        char folder[] = "/tmp/tolvane-bench-XXXXXX";
        if (!mkdtemp(folder)) return;
        if (!fork()) Play(start, folder, longest);
        wait(nullptr);
        std::filesystem::remove_all(folder);
    }
    for (auto& deed : start.deeds) PrintRow(deed.name, *longest++, "ms", deed.most);
    std::fflush(stdout);  // or the next process would print it once more
}

int main() {
    setenv("SDL_VIDEODRIVER", "offscreen", true);
    setenv("SDL_AUDIODRIVER", "dummy", true);
    Log::output = [](auto, auto) {};
    Clock::UseManual(1 / 60.f);
    for (auto& start : starts) Measure(start);
}
