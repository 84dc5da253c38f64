#include "engine/frame/frame.h"
#include <chrono>
#include <mutex>
#include <thread>
#include <vector>
#include "engine/input/fingers.h"
#include "engine/input/pointer.h"
#include "engine/motion/animator.h"
#include "engine/motion/tween.h"
#include "engine/navigation/agent.h"
#include "engine/objects/life.h"
#include "engine/outside/device.h"
#include "engine/scenes/find.h"
#include "engine/scenes/object_pool.h"
#include "engine/space/billboard.h"
#include "engine/time/clock.h"
#include "engine/time/routines.h"
#include "engine/time/timed_calls.h"
#include "engine/ui/canvas.h"
#include "engine/ui/layout.h"
#include "engine/ui/overlap_zone.h"
#include "engine/window/screen.h"

namespace Engine {

Event<bool> Frame::onPause, Frame::onFocus;
Event<> Frame::onQuit, Frame::onResize;

namespace {

std::mutex postLock;
std::vector<std::function<void()>> posted;
std::vector<std::function<void()>> hooks[Frame::Draw + 1];
bool isQuitting, isOver;
int exitCode;

void RunPosted() {
    std::vector<std::function<void()>> actions;
    {
        std::lock_guard lock(postLock);
        actions.swap(posted);
    }
    for (auto& action : actions) Life::Guard("A posted action", std::move(action));
}

void FitCanvases() {
    static Vector2 fitted;
    if (std::exchange(fitted, Screen::size) == Screen::size) return;
    for (auto* canvas : FindAll<Canvas>()) canvas->Fit();
    Life::Guard("A handler of the new size", [] { Frame::onResize(); });
}

void RunHooks(Frame::Phase phase) {
    for (auto& action : hooks[phase]) Life::Guard("A hook of the frame", action);
}

}

void Frame::Post(std::function<void()> action) {
    std::lock_guard lock(postLock);
    posted.push_back(std::move(action));
}

void Frame::At(Phase phase, std::function<void()> action) { hooks[phase].push_back(std::move(action)); }

void Frame::Run() {
    Clock::BeginFrame();
    RunPosted();
    ObjectPool::Run();
    if (Scenes::ChangeIfAsked()) {
        Pointers::Reset();
        Clock::LeaveOutFrame();  // or its first motions would begin in their middle
    }
    FitCanvases();
    Life::BeginAll();
    while (Clock::TakeFixedStep()) {
        Life::RunStep(Life::Fixed);
        Tween::RunAll(true);
    }
    RunHooks(Input);
    Fingers::BeginFrame();
    Pointers::Run();
    OverlapZone::RunAll();
    Life::RunStep(Life::Frame);
    Routines::Run(false);
    TimedCalls::Run();
    Tween::RunAll(false);
    Animator::RunAll();
    NavigationAgent::RunAll();
    Life::RunStep(Life::Late);
    Billboard::RunAll();
    Life::BeginAll();  // nothing is drawn before it has begun
    Layout::RunAll();
    RunHooks(Draw);
    Routines::Run(true);
    Life::ReleaseDestroyed();
    if (isQuitting && !isOver) End();
}

// One slow frame isn't made up for by hurrying.
void Frame::AwaitNext() {
    using Steady = std::chrono::steady_clock;
    static Steady::time_point next;
    next = std::max(next + std::chrono::microseconds(1000000 / std::max(ThisDevice::frameLimit, 1)), Steady::now());
    std::this_thread::sleep_until(next);
}

void Frame::Leave() {
    Life::Guard("A handler of the lost focus", [] { onFocus(false); });
    Life::Guard("A handler of the pause", [] { onPause(true); });
}

void Frame::Return() {
    Life::Guard("A handler of the return", [] { onPause(false); });
    Life::Guard("A handler of the focus", [] { onFocus(true); });
}

void Frame::Quit(int code) {
    if (isQuitting) return;
    isQuitting = true;
    exitCode = code;
    Life::Guard("A handler of quitting", [] { onQuit(); });
}

bool Frame::IsOver() { return isOver; }
int Frame::ExitCode() { return exitCode; }

// What was saved on the way out reaches the file in the last routines of the frame.
void Frame::End() {
    isOver = true;
    Scenes::EndAll(false);
    Routines::Run(true);
    Scenes::EndAll(true);
}

void Frame::Reset() {
    End();
    RunPosted();
    Tween::Forget();
    Scenes::ForgetRequests();
    Fingers::Reset();
    Pointers::Reset();
    for (auto& phase : hooks) phase.clear();
    onPause = onFocus = {};
    onQuit = onResize = {};
    isQuitting = isOver = false;
    exitCode = 0;
    Clock::SetScale(1);
}

}
