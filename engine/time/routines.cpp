#include "engine/time/routines.h"
#include <vector>
#include "engine/objects/life.h"
#include "engine/outside/console.h"

namespace Engine {

namespace {

struct Running {
    RoutineHandle id;
    const Component* owner;
    std::unique_ptr<Routine> routine;  // none once it has ended
    bool isStepping = false;           // it may stop itself: then it is freed after the step
};

std::vector<Running> all;
RoutineHandle last = 0;
int walking = 0;

void End(Running& running) {
    running.owner = nullptr;
    if (!running.isStepping) running.routine = nullptr;
}

// A step may start routines, and so move the list.
void StepAt(size_t place) {
    auto id = all[place].id;
    auto* routine = all[place].routine.get();
    all[place].isStepping = true;
    bool goesOn = false;
    Life::Guard("A routine", *all[place].owner, [&] { goesOn = routine->Step(); });
    auto& running = all[place];
    running.isStepping = false;
    if (!goesOn || !running.owner || running.id != id) running.routine = nullptr;
}

struct Walk {
    Walk() { ++walking; }
    ~Walk() {
        if (--walking == 0) std::erase_if(all, [](auto& running) { return !running.routine; });
    }
};

}

RoutineHandle Routines::Start(Routine routine, Component* owner) {
    if (!owner->object || !owner->object->IsActive()) {
        auto name = owner->object ? owner->object->name.Text() : "NULL";
        Console::Warning("No routine starts on the inactive object " + name);
        return 0;
    }
    Walk walk;
    RoutineHandle id = ++last;
    all.push_back({id, owner, std::make_unique<Routine>(std::move(routine))});
    StepAt(all.size() - 1);
    return id;
}

void Routines::Stop(RoutineHandle routine) {
    for (auto& running : all)
        if (running.id == routine) End(running);
}

void Routines::EndAll(const Component* owner) {
    for (auto& running : all)
        if (running.owner == owner) End(running);
}

bool Routines::IsRunning(RoutineHandle routine) {
    for (auto& running : all)
        if (running.id == routine) return running.owner && running.routine;
    return false;
}

void Routines::Run(bool atFrameEnd) {
    if (all.empty()) return;
    Walk walk;
    for (size_t i = 0, count = all.size(); i < count; ++i) {
        if (!all[i].owner || !all[i].routine || all[i].isStepping) continue;
        bool isDue = false;
        auto* routine = all[i].routine.get();
        Life::Guard("A routine's condition", *all[i].owner, [&] { isDue = routine->IsDue(atFrameEnd); });
        if (isDue && all[i].owner) StepAt(i);
    }
}

}
