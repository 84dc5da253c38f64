#pragma once
#include "engine/time/routine.h"

namespace Engine {

class Component;

// All running routines, in the order in which they were started.
class Routines {
public:
    static RoutineHandle Start(Routine routine, Component* owner);
    static void Stop(RoutineHandle routine);
    static void EndAll(const Component* owner);
    static bool IsRunning(RoutineHandle routine);
    static void Run(bool atFrameEnd);
};

}
