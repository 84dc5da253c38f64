// What drawing a frame takes, in layers: how often the whole screen could be filled with a picture meanwhile. So it says
// the same on any machine.
#include <algorithm>
#include <chrono>
#include <filesystem>
#include <sys/wait.h>
#include <unistd.h>
#include "base/log/log.h"
#include "bench/table.h"
#include "client/steps.h"
#include "client/ui/window_behaviour.h"
#include "engine/draw/smooth_frame.h"
#include "engine/frame/frame.h"
#include "engine/outside/folders.h"
#include "engine/scenes/find.h"
#include "engine/scenes/scenes.h"
#include "engine/time/clock.h"
#include "engine/window/display.h"
#include "framework/core.h"
#include "framework/rpc/rpc_client_factory.h"
#include "server/device.h"
#include "server/game_server.h"

using namespace Kestrova;
using namespace Kestrova::Client;

constexpr int Width = 1080, Height = 1920;

template <class Draw> static double TimeOf(Draw draw) {
    glFinish();
    auto begin = std::chrono::steady_clock::now();
    draw();
    glFinish();
    return std::chrono::duration<double>(std::chrono::steady_clock::now() - begin).count();
}

static double Layers(Display& display) {
    SmoothFrame picture(Width, Height);
    Shader shader("frame");
    std::vector<double> layers;
    for (int i = 0; i < 15; ++i) {
        double frame = TimeOf([&] { display.Draw(); });
        picture.Use();
        shader.Use();
        glBindVertexArray(0);
        layers.push_back(frame / TimeOf([] { for (int i = 0; i < 10; ++i) glDrawArrays(GL_TRIANGLES, 0, 3); }) * 10);
    }
    std::nth_element(layers.begin(), layers.begin() + 7, layers.end());
    return layers[7];
}

// With all that the server has to say meanwhile
static void Pass(int frames) {
    for (int i = 0; i < frames; ++i) {
        Frame::Run();
        if (i % 6 == 0) Core::Resolve<RpcClientFactory>()->IsAlive();
    }
}

static void Play(const std::string& folder, const std::string& battle) {
    Folders::persistent = folder;
    Server::PrepareDevice("regular");
    Server::GameServer server({.folder = folder, .battle = battle});
    Core::Configuration()->MainWsRpcClient->url = server.Url();
    Display display("", Width, Height);
    Scenes::Load("init");
    while (Scenes::ActiveName() != (battle.empty() ? "main_menu" : "arena")) Pass(1);
    Pass(1000);
    if (!battle.empty()) PrintRow("a battle, in full-screen layers", Layers(display), "", 40);
    else {
        for (int i = 0; i < 10; ++i, Pass(40))  // one window comes after the other
            for (auto* window : FindAll<WindowBehaviour>()) if (window->isShowing) window->Hide();
        PrintRow("the menu, in full-screen layers", Layers(display), "", 8);
        CallByText("DailyWnd.Show");
        Pass(60);
        PrintRow("    with the daily window", Layers(display), "", 10);
    }
    std::fflush(stdout);
    _exit(0);  // the game needn't end well
}

int main() {
    setenv("SDL_VIDEODRIVER", "offscreen", true);
    setenv("SDL_AUDIODRIVER", "dummy", true);
    setenv("LP_NUM_THREADS", "0", true);  // without a graphics processor one core draws, however many there are
    Log::output = [](auto, auto) {};
    Clock::UseManual(1 / 60.f);
    char folder[] = "/tmp/tolvane-bench-XXXXXX";
    if (!mkdtemp(folder)) return 1;
    for (std::string battle : {"", "show"}) {
        if (!fork()) Play(folder + ("/" + battle), battle);
        wait(nullptr);
    }
    std::filesystem::remove_all(folder);
}
