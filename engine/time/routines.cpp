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

// What it lets go may start others, and so move the list.
template <class Which> void EndThose(Which isOne) {
    Walking walk;
    for (size_t i = 0; i < all.size(); ++i) {
        if (!isOne(all[i])) continue;
        all[i].owner = nullptr;
        auto ended = std::exchange(all[i].routine, std::nullopt);
    }
}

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
    EndThose([=](auto& running) { return running.id == routine; });
}

void Routines::EndAll(const Component* owner) {
    EndThose([=](auto& running) { return running.owner == owner; });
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
