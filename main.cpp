#include <atomic>
#include <filesystem>
#include <iostream>
#include <optional>
#include <fcntl.h>
#include <sys/file.h>
#include <sys/stat.h>
#include "base/files/safe_file.h"
#include "base/log/log.h"
#include "client/steps.h"
#include "engine/frame/frame.h"
#include "engine/outside/console.h"
#include "engine/outside/device.h"
#include "engine/outside/folders.h"
#include "engine/scenes/scenes.h"
#include "engine/time/clock.h"
#include "engine/window/display.h"
#include "engine/window/screen.h"
#include "framework/core.h"
#include "server/device.h"
#include "server/game_server.h"

using namespace Kestrova;
using namespace Kestrova::Client;
namespace files = std::filesystem;

constexpr auto Help = R"(Plays Tolvane.

  --server URL      the game server, wss://…; without it the program brings a small one
  --player NAME     plays as another prepared player of that server: regular or veteran. Each has a folder of his own
  --battle NAME     begins in a match, or in a battle of server/data/battles/: show, effects, short or watch;
                    or among so many squads: 30
  --link URL        as if a friend's invitation had opened the game
  --data FOLDER     where the game keeps what it has to remember
  --seconds N       quits after so long
  --picture FILE    writes a picture of the last frame
  --screen W,H      the screen's size in pixels: 1080,1440 is a tablet, 1080,2340 a tall phone
  --headless        without a window and sound; ends with the last step of --do
  --do "STEPS"      plays by itself, step by step, with ; between them:
                      wait SECONDS
                      wait-for NAME     until an object of this name is shown and has faded in
                      tap NAME          as soon as it can be; NAME may end a path: Panel/Close
                      hold NAME SECONDS
                      drag NAME NAME    or to a point of the battlefield: drag Place1 -5,12
                      type TEXT         and Enter
                      back              the phone's back key
                      clear             closes the windows that open by themselves, at most ten
                      call NAME.CALL    what a button could: NotificationWnd.Show(leave_clan,yes)
                      look X,Y          says what is seen there on a picture, the front-most first
                      screen W,H        the phone is folded or unfolded; only without a window
                      picture FILE
                      quit

It ends with 0 only if nothing failed.
)";

struct Options {
    std::string server, player = "newcomer", battle, link, picture;
    std::vector<Step> steps;
    Vector2 screen{1080, 1920};
    double seconds = 0;
    bool isHeadless = false;
};

// Files are meant from where the player stands.
static std::string FullPath(const std::string& path) { return files::absolute(path); }

static Options ReadOptions(const std::vector<std::string>& words) {
    Options options;
    for (auto word = words.begin(); word != words.end(); ++word) {
        auto value = [&] {
            if (word + 1 == words.end()) throw FormatException(*word + " needs a value; --help tells more");
            return *++word;
        };
        if (*word == "--server") options.server = value();
        else if (*word == "--player") options.player = value();
        else if (*word == "--battle") options.battle = value();
        else if (*word == "--link") options.link = value();
        else if (*word == "--data") Folders::persistent = FullPath(value());
        else if (*word == "--seconds") options.seconds = ReadSeconds(value());
        else if (*word == "--picture") options.picture = FullPath(value());
        else if (*word == "--screen") options.screen = ReadSize(value());
        else if (*word == "--headless") options.isHeadless = true;
        else if (*word == "--do") options.steps = ReadSteps(value());
        else throw FormatException("There is no option " + *word + "; --help lists them");
    }
    if (options.player != "newcomer") Folders::persistent += "/" + options.player;
    for (auto& step : options.steps)
        if (step.action == "picture") step.words[0] = FullPath(step.words[0]);
    return options;
}

static bool IsOnThisDevice(const std::string& url) {
    return url.find("//127.") != url.npos || url.find("//localhost") != url.npos || url.find("//[::1]") != url.npos;
}

// The program is build/play/tolvane below the folder that holds the content.
static void GoToContent() {
    files::current_path(files::read_symlink("/proc/self/exe").parent_path().parent_path().parent_path());
}

// Of two games in one folder, the one that saves later would wipe out what the other has won. The system lets go of the
// folder when the program ends, however that comes.
static void ClaimFolder() {
    files::create_directories(Folders::persistent);
    int folder = open(Folders::persistent.c_str(), O_RDONLY | O_DIRECTORY | O_CLOEXEC);
    if (flock(folder, LOCK_EX | LOCK_NB) && errno == EWOULDBLOCK)
        throw OperationException("Another Tolvane is running already with the data in " + Folders::persistent);
}

// The game can't begin if one of these is there but closed to this user, as after a start as root.
static void CheckFiles() {
    for (auto* file : {"/storage.db", "/account.json", "/preferences/deviceId"}) ReadFile(Folders::persistent + file);
}

static std::atomic<int> failures = 0;
static void (*const writeLine)(std::string_view, std::string_view) = Log::output;

static void CountFailures(std::string_view kind, std::string_view line) {
    if (kind == "error") ++failures;
    writeLine(kind, line);
}

class Game {
public:
    explicit Game(Options given) : options(std::move(given)) {
        if (options.server.empty()) options.server = BringServer();
        if (IsOnThisDevice(options.server)) ThisDevice::network = ThisDevice::Network::Local;
        else if (!options.server.starts_with("wss://"))
            Log::Warning("Others on the way to {0} can read the player's token, since it is no wss:// address",
                         options.server);
        Core::Configuration()->MainWsRpcClient->url = options.server;
        if (!options.link.empty()) ThisDevice::SetPreference("launchedUrl", options.link);
        Screen::size = options.screen;  // also without a window
        if (!options.isHeadless) OpenDisplay();
        if (!options.picture.empty()) Frame::onQuit.Add([this] { SavePicture(options.picture); });
        Frame::At(Frame::Draw, [this] { PlayOn(); });  // when all has its place, as the player sees it
    }

    void Run() {
        Scenes::Load("init");
        while (!Frame::IsOver()) {
            if (options.isHeadless) Frame::Run();
            else display->RunFrame();
            Frame::AwaitNext();
        }
        Core::Destroy();
    }

private:
    std::string BringServer() {
        Server::PrepareDevice(options.player);
        Server::GameServer::Options given = {
            .player = options.player, .folder = Folders::persistent, .battle = options.battle, .isTest = false};
        return server.emplace(given).Url();
    }
    Routine PlayAll() {
        co_await Play(options.steps, [this](std::string path) { SavePicture(path); });
        if (options.seconds) co_await Until([this] { return Clock::RealTime() >= options.seconds; });
        if (options.seconds || (options.isHeadless && !options.steps.empty())) Frame::Quit();
    }
    void PlayOn() try {
        if (isPlaying && play.IsDue(false)) isPlaying = play.Step();
    } catch (const std::exception& fault) {
        isPlaying = false;
        Console::Error(fault.what());
        Frame::Quit();
    }

    // A headless game is drawn only for pictures.
    void SavePicture(const std::string& path) {
        bool isOther = options.isHeadless && std::exchange(options.screen, Screen::size) != Screen::size;
        if (!display || isOther) OpenDisplay();
        display->Draw();
        display->SavePicture(path);
    }
    void OpenDisplay() { display.emplace("Tolvane", int(options.screen.x), int(options.screen.y)); }

    Options options;
    std::optional<Server::GameServer> server;
    std::optional<Display> display;
    Routine play = PlayAll();
    bool isPlaying = true;
};

int main(int count, char** arguments) {
    umask(077);  // what the game writes concerns nobody else
    std::vector<std::string> words(arguments + 1, arguments + count);
    if (std::find(words.begin(), words.end(), "--help") != words.end()) {
        std::cout << Help;
        return 0;
    }
    try {
        auto options = ReadOptions(words);
        GoToContent();
        if (options.isHeadless) {
            setenv("SDL_VIDEODRIVER", "offscreen", true);
            setenv("SDL_AUDIODRIVER", "dummy", true);
            setenv("SDL_NO_SIGNAL_HANDLERS", "1", true);  // there is no window that would hear of them
        }
        Log::output = CountFailures;
        ClaimFolder();
        CheckFiles();
        Game(options).Run();
    } catch (const std::exception& fault) {
        std::cerr << fault.what() << "\n";
        return 1;
    }
    return failures ? 1 : Frame::ExitCode();
}
