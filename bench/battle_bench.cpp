// Our own share of a battle: 10, 30 and 60 squads that march and shoot, drawn with OpenGL functions that do nothing.
// To see them: ./play --battle 60
#include "bench/frames.h"
#include "bench/log_in.h"
#include "bench/table.h"
#include "client/arena/controllers/arena_loader.h"
#include "client/common/global_controller.h"
#include "client/rpc/battle_user/battle_user.h"
#include "common/utils.h"
#include "engine/scenes/find.h"
#include "engine/scenes/scenes.h"
#include "engine/time/clock.h"
#include "engine/window/display.h"
#include "server/battles/written_battle.h"

using namespace Kestrova;
using namespace Kestrova::Client;

// A battle that the server's part of this program plays.
class Match {
public:
    explicit Match(int squads) : battle(squads) {
        Scenes::Load("arena");
        for (int i = 0; i < 5; ++i) Frame::Run();
    }
    void GoOn() {
        if (Clock::Time() < next) return;
        next = Clock::Time() + Server::Battle::TickLength;
        for (auto& call : battle.Tick()) Utils::RpcSendOnClient(*Core::Resolve<BattleUser>(), *call);
    }

private:
    Server::WrittenBattle battle;
    double next = 0;
};

extern "C" int drawCalls;

static void Measure(int squads) {
    constexpr int frames = 600;
    Match match(squads);
    for (int i = 0; i < frames; ++i) match.GoOn(), Frame::Run();  // by then there are effects enough for all
    drawCalls = 0;
    auto cost = MeasureFrames(frames, [&] { match.GoOn(); });
    PrintRow(("a frame with " + std::to_string(squads) + " squads").c_str(), cost.milliseconds, "ms", squads / 60.);
    PrintRow("    draw calls", drawCalls / frames, "", 40);
    PrintRow("    allocations while nothing happens", cost.leastAllocations, "", 0);
}

int main() {
    setenv("SDL_VIDEODRIVER", "offscreen", true);
    setenv("SDL_AUDIODRIVER", "dummy", true);
    Clock::UseManual(1 / 60.f);
    LogIn("regular");
    Core::Resolve<GlobalController>()->isConnectWithServer = true;  // so nobody looks for the line
    ArenaLoader::arenaName = "arena_1";
    {
        Display display("", 1080, 1920);
        display.RunFrame();  // from now on each frame is drawn
        for (int squads : {10, 30, 60}) Measure(squads);
    }
    Core::Destroy();
}
