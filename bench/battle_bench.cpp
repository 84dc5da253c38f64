// What a battle costs: 10, 30 and 60 squads that march and shoot, without drawing.
//     build/play/battle_bench
//     build/play/battle_bench 30 5 battle.png    a picture of 30 squads after 5 seconds
#include "bench/frames.h"
#include "bench/log_in.h"
#include "client/arena/controllers/arena_loader.h"
#include "client/init/network_controller.h"
#include "client/rpc/battle_user/battle_user.h"
#include "common/utils.h"
#include "engine/scenes/find.h"
#include "engine/scenes/scenes.h"
#include "engine/time/clock.h"
#include "engine/window/display.h"
#include "server/battle.h"

using namespace Kestrova;
using namespace Kestrova::Client;

// A battle that the server's part of this program plays.
class Match {
public:
    explicit Match(int squads) : battle(squads) {
        Scenes::Load("arena");
        for (int i = 0; i < 5; ++i) Frame::Run();
        FindFirst<NetworkController>()->SetEnabled(false);  // there is no line to watch
    }
    void GoOn() {
        if (Clock::Time() < next) return;
        next = Clock::Time() + Server::Battle::TickLength;
        for (auto& call : battle.Tick()) Utils::RpcSendOnClient(*Core::Resolve<BattleUser>(), *call);
    }

private:
    Server::Battle battle;
    double next = 0;
};

static void Measure(int squads) {
    Match match(squads);
    for (int i = 0; i < 60; ++i) match.GoOn(), Frame::Run();
    MeasureFrames(squads, "squads", 300, [&] { match.GoOn(); });
}

int main(int count, char** arguments) {
    setenv("SDL_VIDEODRIVER", "offscreen", true);
    setenv("SDL_AUDIODRIVER", "dummy", true);
    Clock::UseManual(1 / 60.f);
    LogIn("regular");
    ArenaLoader::arenaName = std::getenv("ARENA") ? std::getenv("ARENA") : "arena_1";
    if (count == 4) {
        Display display("Tolvane", 1080, 1920);
        Match match(std::atoi(arguments[1]));
        for (double end = Clock::Time() + std::atof(arguments[2]); Clock::Time() < end; display.RunFrame())
            match.GoOn();
        display.SavePicture(arguments[3]);
    } else for (int squads : {10, 30, 60}) Measure(squads);
    Core::Destroy();
}
