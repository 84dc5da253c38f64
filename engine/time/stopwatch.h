#pragma once
#include "engine/time/clock.h"

namespace Engine {

// Counts real time while it runs, and keeps its reading while it doesn't.
class Stopwatch {
public:
    void Start() {
        if (!isRunning) since = Clock::RealTime();
        isRunning = true;
    }
    void Stop() {
        before = Seconds();
        isRunning = false;
    }
    void Reset() { *this = {}; }  // to zero, and stopped

    bool IsRunning() const { return isRunning; }
    int Milliseconds() const { return int(Seconds() * 1000); }

private:
    double Seconds() const { return before + (isRunning ? Clock::RealTime() - since : 0); }

    bool isRunning = false;
    double since = 0, before = 0;
};

}
