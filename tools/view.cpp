// Shows a scene in a window, or writes a picture of it:
//     build/play/view sample
//     build/play/view sample 2.5 sample.png    as it is after 2.5 seconds
//     build/play/view pictures/cards           all pictures, models or effects of a file
//     build/play/view windows/quit_wnd         a window, open, as a player sees it who has logged in
//     build/play/view widgets/card             a part that several of them use, as its file has it
//     PLAYER=veteran build/play/view windows/decks    as another of the server's prepared players
//     build/play/view arenas/prefab_arena_1    an arena with some squads, as the player sees it
//     build/play/view combatants/TigerTank     who belongs to a squad, as friend and as enemy
//     HEIGHT=2340 build/play/view sample       on a taller screen
//     build/play/view windows 1 leave.png "NotificationWnd.Show(leave_clan,yes)"    after an operation, or several
#include <cmath>
#include <cstdio>
#include <cstdlib>
#include <filesystem>
#include <sstream>
#include <thread>
#include "client/arena/battleparts/combatant_texture.h"
#include "client/arena/battleparts/flag.h"
#include "client/common/profile/profile_controller.h"
#include "client/steps.h"
#include "client/ui/window_behaviour.h"
#include "engine/frame/frame.h"
#include "engine/outside/folders.h"
#include "engine/scenes/find.h"
#include "engine/scenes/template.h"
#include "engine/time/clock.h"
#include "engine/values/content_lines.h"
#include "engine/window/display.h"
#include "framework/core.h"
#include "server/device.h"
#include "server/game_server.h"

using namespace Engine;
using namespace Kestrova::Client;

static void ShowSheet(const std::string& file) {
    std::vector<std::string> names;
    for (auto& line : ReadContentLines(file))
        if (!line.isIndented) names.push_back(line.words[0]);
    int columns = 3;
    while (std::ceil(names.size() / float(columns)) * (1040 / columns) * 1.2f > 1880) ++columns;
    int side = 1040 / columns;
    std::ostringstream sheet;
    sheet << "Canvas tag=MainCanvas: Canvas\n    Back: Image color=#8fa3a0\n    Grid fill=20: Grid columns=" << columns
          << " cell=" << side << "," << side * 1.2f << "\n";
    for (auto& name : names)
        sheet << "        Item\n            Picture fill=8," << side * 0.2f + 8 << ",8,8"
              << (file.starts_with("effects/") ? " scale=4: ParticleSystem loops effect=" : ": Image picture=") << name
              << "\n            Name anchor=bottom size=" << side - 8 << "," << side * 0.2f
              << ": Text style=small color=black size=22 smallest=8 text=" << name << "\n";
    static auto scene = Template::Read(sheet.str());
    Scenes::Copy(*scene->All().Child(0));
}

static void ShowWindow(const std::string& file) {
    auto* window = Scenes::Copy(Template::Get(file).Top(), FindByTag("MainCanvas"));
    if (auto* behaviour = window->Get<WindowBehaviour>()) behaviour->Show();
}

static void ShowArena(const std::string& file) {
    Scenes::Copy(Template::Get("sample/battlefield").Top());
    for (auto* flag : Scenes::Copy(Template::Get(file).Top())->GetAllBelow<Flag>(true))
        flag->SetActiveFlag(true);  // which a match does
}

static void ShowCombatant(const std::string& file) {
    for (auto* place : FindByName("Places")->Children()) {
        auto* texture = Scenes::Copy(Template::Get(file).Top(), place)->GetBelow<CombatantTexture>();
        texture->Init();
        texture->SetMaterial({FindMaterial(place->tag.Text())});
    }
}

// The first scene logs in; what it brings outlives it.
static void LogIn(Display& display) {
    Scenes::Load("init");
    for (int frame = 0; !Core::Resolve<ProfileController>()->profileData; ++frame) {
        if (frame == 5000) throw OperationException("the login doesn't end");
        display.RunFrame();
        std::this_thread::sleep_for(std::chrono::milliseconds(1));
    }
}

int main(int count, char** arguments) {
    if (count != 2 && count < 4) {
        std::fprintf(stderr, "view SCENE [SECONDS PICTURE.png [CALL...]]\n");
        return 2;
    }
    char folder[] = "/tmp/view.XXXXXX";
    Folders::persistent = mkdtemp(folder);  // each look begins anew
    int result = 0;
    try {
        bool makesPicture = count >= 4;
        if (makesPicture) {
            setenv("SDL_VIDEODRIVER", "offscreen", true);
            setenv("SDL_AUDIODRIVER", "dummy", true);
            Clock::UseManual(1 / 30.f);
        }
        auto* chosen = std::getenv("PLAYER");
        std::string player = chosen ? chosen : "regular";
        Server::PrepareDevice(player);
        Server::GameServer server({player, Folders::persistent});
        Core::Configuration()->MainWsRpcClient->url = server.Url();
        Core::Configuration()->AssetBundleLoader->contentUrl = server.ContentUrl();
        auto* height = std::getenv("HEIGHT");
        Display display("Tolvane", 1080, height ? std::atoi(height) : 1920);
        std::string name = arguments[1];
        bool isWindow = name.starts_with("windows/") || name.starts_with("widgets/");
        bool isArena = name.starts_with("arenas/"), isCombatant = name.starts_with("combatants/");
        bool isSheet = !isWindow && !isArena && !isCombatant && name.find('/') != name.npos;
        if (isSheet) ShowSheet(name);
        else if (isArena) ShowArena(name);
        else {
            if (isWindow) LogIn(display);
            Scenes::Load(isWindow ? "windows" : isCombatant ? "test_arena" : name);
        }
        display.RunFrame();  // which brings the scene
        if (isWindow) ShowWindow(name);
        if (isCombatant) ShowCombatant(name);
        if (!makesPicture) display.Run();
        else {
            for (int i = 4; i < count; ++i) CallByText(arguments[i]);
            double end = Clock::Time() + std::atof(arguments[2]);  // the login took some time
            while (!Frame::IsOver() && Clock::Time() <= end) display.RunFrame();
            display.SavePicture(arguments[3]);
        }
    } catch (const std::exception& fault) {
        std::fprintf(stderr, "%s\n", fault.what());
        result = 1;
    }
    std::filesystem::remove_all(folder);
    return result;
}
