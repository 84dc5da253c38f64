#pragma once
#include <functional>
#include "base/values/event.h"

namespace Engine {

// One turn of the game's wheel. What stands outside the components hooks into its phases, in this order.
class Frame {
public:
    static void Run();
    static void AwaitNext();  // there are no more a second than the device is set to

    // Runs at the start of the next frame. Any thread may post.
    static void Post(std::function<void()> action);

    enum Phase { Input, Draw };
    static void At(Phase phase, std::function<void()> action);  // in every frame from now on

    // The player leaves the game and comes back. A desktop counts only minimising as leaving.
    static void Leave();   // focus lost, then pause
    static void Return();  // resumed, then focus
    static Event<bool> onPause, onFocus;
    static Event<> onQuit;
    static Event<> onResize;  // the phone was unfolded, or the window's edge pulled; all canvases fit already

    // The running frame goes on to its end, then all objects end; the core's object last.
    static void Quit(int exitCode = 0);
    static bool IsOver();
    static int ExitCode();

    // Ends everything, as after Quit, so that the next test finds nothing.
    static void Reset();

private:
    static void End();
};

}
