// Shows a scene in a window, or writes a picture of it:
//     build/play/view sample
//     build/play/view sample 2.5 sample.png    as it is after 2.5 seconds
#include <cstdio>
#include <cstdlib>
#include "engine/frame/frame.h"
#include "engine/scenes/scenes.h"
#include "engine/time/clock.h"
#include "engine/window/display.h"
#include "framework/core.h"
#include "server/game_server.h"

using namespace Engine;

int main(int count, char** arguments) {
    if (count != 2 && count != 4) {
        std::fprintf(stderr, "view SCENE [SECONDS PICTURE.png]\n");
        return 2;
    }
    try {
        bool makesPicture = count == 4;
        if (makesPicture) {
            setenv("SDL_VIDEODRIVER", "offscreen", true);
            setenv("SDL_AUDIODRIVER", "dummy", true);
            Clock::UseManual(1 / 30.f);
        }
        Server::GameServer server;
        Vantrel::Core::Configuration()->MainWsRpcClient->url = server.Url();
        Vantrel::Core::Configuration()->AssetBundleLoader->contentUrl = server.ContentUrl();
        Display display("Tolvane", 1080, 1920);
        Scenes::Load(arguments[1]);
        if (!makesPicture) display.Run();
        else {
            for (double end = std::atof(arguments[2]); !Frame::IsOver() && Clock::Time() <= end;) display.RunFrame();
            display.SavePicture(arguments[3]);
        }
    } catch (const std::exception& fault) {
        std::fprintf(stderr, "%s\n", fault.what());
        return 1;
    }
}
