#include "engine/time/routines.h"
#include <optional>
#include <vector>
#include "engine/objects/life.h"
#include "engine/outside/console.h"

namespace Engine {

namespace {

struct Running {
    RoutineHandle id;
    const Component* owner;
    std::optional<Routine> routine;  // none once it has ended, and while it steps
    bool isStepping = false;
};

std::vector<Running> all;
RoutineHandle last = 0;
int walking = 0;

void End(Running& running) {
    running.owner = nullptr;
    running.routine.reset();
}

// A step may start routines, and so move the list; and it may stop itself, and is then freed after the step.
void StepAt(size_t place) {
    auto routine = std::exchange(all[place].routine, std::nullopt);
    all[place].isStepping = true;
    bool goesOn = false;
    Life::Guard("A routine", *all[place].owner, [&] { goesOn = routine->Step(); });
    auto& running = all[place];
    running.isStepping = false;
    if (goesOn && running.owner) running.routine = std::move(routine);
}

struct Walking {
    Walking() { ++walking; }
    ~Walking() {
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
    Walking walk;
    RoutineHandle id = ++last;
    all.push_back({id, owner, std::move(routine)});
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
        if (running.id == routine) return running.owner && (running.routine || running.isStepping);
    return false;
}

void Routines::Run(bool atFrameEnd) {
    if (all.empty()) return;
    Walking walk;
    for (size_t i = 0, count = all.size(); i < count; ++i) {
        if (!all[i].owner || !all[i].routine || all[i].isStepping) continue;
        bool isDue = false;
        Life::Guard("A routine's condition", *all[i].owner, [&] { isDue = all[i].routine->IsDue(atFrameEnd); });
        if (isDue && all[i].owner) StepAt(i);
    }
}

}
