#include "tests/support/fresh_core.h"
#include <filesystem>
#include <iostream>
#include <mutex>
#include <thread>
#include "base/log/log.h"
#include "client/arena/controllers/arena_loader.h"
#include "client/common/global_scene_object.h"
#include "common/strings.h"
#include "engine/frame/frame.h"
#include "engine/input/fingers.h"
#include "engine/objects/scene_object.h"
#include "engine/outside/app_analytics.h"
#include "engine/outside/device.h"
#include "engine/outside/facebook.h"
#include "engine/outside/folders.h"
#include "engine/outside/notifications.h"
#include "engine/outside/platform_games.h"
#include "engine/outside/rewarded_ads.h"
#include "engine/scenes/resources.h"
#include "engine/time/clock.h"
#include "engine/window/screen.h"
#include "framework/rpc/rpc_client_factory.h"

using namespace Vantrel;

static std::mutex logLock;
static std::string& logged = *new std::string;  // a sanitiser may report at the very end

static void KeepLine(std::string_view kind, std::string_view line) {
    std::lock_guard lock(logLock);
    logged += std::string(kind) + ": " + std::string(line) + "\n";
}

// What the game logged before a crash often says why.
extern "C" [[gnu::weak]] void __sanitizer_set_death_callback(void (*)());  // absent without a sanitiser
static void WriteRest() { std::cerr << logged; }

FreshCore::FreshCore(Services connection) : connection(connection), usualOutput(std::exchange(Log::output, KeepLine)) {
    if (__sanitizer_set_death_callback) __sanitizer_set_death_callback(WriteRest);
    std::string pattern = std::filesystem::temp_directory_path() / "tolvane-test-XXXXXX";
    folder = mkdtemp(pattern.data());
    Folders::persistent = folder;
    Folders::temporary = folder + "/temporary";
    Screen::size = {1080, 1920};
    ThisDevice::network = ThisDevice::Network::Local;  // to the server on this machine
    Begin();
    TakeLog();  // and with it what the server of the last test still had to say
}

// What tests change of the phone, and what it remembers beside its files
static void RenewPhone() {
    Notifications::CancelAll();
    Notifications::isAllowed = true;
    RewardedAds::hasAds = RewardedAds::areShown = true;
    AppAnalytics::status = AppAnalytics::Available;
    Facebook::answer = nullptr;
    Facebook::isInitialised = false;
    Facebook::LogOut();
    PlatformGames::acceptsPlayer = false;
    PlatformGames::SignIn([](bool) {});  // which fails
}

FreshCore::~FreshCore() {
    End();
    RenewPhone();  // which notes it in the folder
    Resources::replaced.clear();
    Kestrova::Client::Strings::Instance().Clear();
    std::filesystem::remove_all(folder);
    if (testing::Test::HasFailure()) std::cerr << TakeLog();
    Log::output = usualOutput;
    Log::Enable();
}

// What lasts as long as the program, whatever scenes and services come and go
static void RenewProgram() {
    using namespace Kestrova::Client;
    GlobalSceneObject::isStartSession = true;
    GlobalSceneObject::isInitGame = false;
    GlobalSceneObject::isRentCardOnAds = GlobalSceneObject::isSwapOnAds = true;
    GlobalSceneObject::isCardSlotMachineOnAds = true;
    ArenaLoader::arenaName = "";
    ArenaLoader::arenaSide = Kestrova::Common::Data::BattleInfo::ArenaSide::Front;
    ArenaLoader::isWithBot = false;
}

void FreshCore::Begin() {
    RenewProgram();
    Frame::Reset();
    Clock::UseManual(0.02f);
    if (connection == Real) return;
    Mock<IRpcClient>(&rpc);
    Mock<Time>(&time);
    Mock<Auth>(&auth);
}

void FreshCore::End() {
    Frame::Quit();
    Frame::Run();
    Core::Destroy();
    Frame::Reset();
}

void FreshCore::Content(const std::string& path, String text) { Resources::replaced[path] = text; }

// Until the server has heard all that the game has sent. What it had said before is here by then.
static void AwaitLine() {
    if (Core::HasInstance()) Core::Resolve<RpcClientFactory>()->IsAlive();
}

void FreshCore::Frames(int count, float seconds) {
    Clock::UseManual(seconds);
    while (count-- > 0) {
        Frame::Run();
        sinceAnswer += seconds;
        if (sinceAnswer < 0.1f) continue;
        AwaitLine();
        sinceAnswer = 0;
    }
}

bool FreshCore::Await(const std::function<bool()>& isSo, float secondsPerFrame) {
    for (int i = 0; i < 5000; ++i) {
        if (isSo()) return true;
        Frames(1, secondsPerFrame);
        AwaitLine();
        std::this_thread::sleep_for(std::chrono::milliseconds(1));
    }
    return false;
}

void FreshCore::Tap(Vector2 place) {
    for (auto kind : {WindowEvent::FingerDown, WindowEvent::FingerUp}) {
        Fingers::Take({.kind = kind, .place = place});
        Frames(1);
    }
}

void FreshCore::Tap(const SceneObject& object) {
    auto middle = (object.rectangle->Low() + object.rectangle->High()) * 0.5f;
    auto place = object.World().At({middle.x, middle.y, 0});
    Tap({place.x, place.y});
}

std::string FreshCore::TakeLog() {
    std::lock_guard lock(logLock);
    return std::exchange(logged, "");
}
