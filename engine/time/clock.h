#pragma once
#include <cstdint>

namespace Engine {

// The time of the game. One source feeds every clock of a frame: the machine's, or a test's own steps.
class Clock {
public:
    static constexpr float FixedStep = 0.02f;
    static constexpr float LongestFrame = 1.f / 3;

    static double Time();           // game time in seconds: stands still while the scale is 0
    static float FrameTime();       // of game time, at most a third of a second
    static float UnscaledTime();    // real time since the last frame, absence included
    static double RealTime();       // since the start
    static int64_t FrameCount();
    static float Scale();
    static void SetScale(float scale);
    static int64_t UtcTicks();      // the date and time, in 100 ns since the year 1; for any thread
    static int64_t LocalTicks();    // the same where the device is

    // Tests move all clocks by hand: each frame takes this long.
    static void UseManual(float secondsPerFrame);
    static void Skip(double seconds);  // the next frame takes so much longer
    static void StandAt(double hoursAhead);  // of Greenwich, where the device is otherwise

    // By the frame only
    static void BeginFrame();
    static void LeaveOutFrame();  // what this one takes is hardly game time: it builds a scene
    static bool TakeFixedStep();  // one more is due
};

}
