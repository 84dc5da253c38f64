#include "tests/support/fresh_core.h"
#include <filesystem>
#include "engine/frame/frame.h"
#include "engine/outside/folders.h"
#include "engine/time/clock.h"

using namespace Vantrel;

FreshCore::FreshCore() {
    std::string pattern = std::filesystem::temp_directory_path() / "tolvane-test-XXXXXX";
    folder = mkdtemp(pattern.data());
    Folders::persistent = folder;
    Folders::temporary = folder + "/temporary";
    Begin();
}

FreshCore::~FreshCore() {
    End();
    std::filesystem::remove_all(folder);
}

void FreshCore::Begin() {
    Frame::Reset();
    Clock::UseManual(0.02f);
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

void FreshCore::Frames(int count, float seconds) {
    Clock::UseManual(seconds);
    while (count-- > 0) Frame::Run();
}
