#include "engine/objects/life.h"
#include <algorithm>
#include "engine/objects/scratch.h"
#include "engine/time/clock.h"
#include "engine/time/timed_calls.h"
#include "engine/outside/console.h"

namespace Engine {

namespace {

std::vector<Link<Component>> toBegin;
std::vector<Component*> steppers[3];   // sorted by class order
std::vector<Component*> newSteppers[3];
std::vector<std::unique_ptr<SceneObject>> destroyedTrees;
std::vector<std::unique_ptr<Component>> destroyedComponents;

bool IsEarlier(const Component* a, const Component* b) { return a->table->order < b->table->order; }

}

static std::string Describe(const Component* whose, std::string_view what, const std::exception& failure) {
    std::string line(what);
    if (whose) line += " of " + std::string(whose->table->name) + " at " + whose->object->Path();
    line += std::string(" failed: ") + failure.what();
    if (!whose || !dynamic_cast<const NullException*>(&failure)) return line;
    std::string open;
    for (auto& field : whose->table->fields)
        if (field.isOpen && field.isOpen(*whose)) open += (open.empty() ? "" : ", ") + std::string(field.name);
    return open.empty() ? line : line + "; not set: " + open;
}

void Life::Report(const Component* whose, std::string_view what, const std::exception& failure) {
    struct Fault {
        std::string line;
        int64_t frame;  // the latest
        int count = 0, nextTold = 1;
    };
    static std::vector<Fault> present;
    auto frame = Clock::FrameCount();
    // One of a later frame is of another test, since when the clock has begun anew.
    std::erase_if(present, [&](auto& fault) { return fault.frame < frame - 10 || fault.frame > frame; });
    auto line = Describe(whose, what, failure);
    auto fault = std::find_if(present.begin(), present.end(), [&](auto& other) { return other.line == line; });
    if (fault == present.end()) fault = present.insert(fault, {line, frame});
    fault->frame = frame;
    if (++fault->count < fault->nextTold) return;
    Console::Error(fault->count == 1 ? line : line + " (" + std::to_string(fault->count) + " times by now)");
    fault->nextTold *= 10;
}

void Life::ForTree(SceneObject& tree, const std::function<void(SceneObject&)>& visit) {
    visit(tree);
    for (auto* child : tree.Children()) ForTree(*child, visit);
}

void Life::Enliven(SceneObject& tree) {
    tree.isLive = true;
    for (auto* child : tree.children) Enliven(*child);
}

void Life::Appear(std::span<SceneObject* const> trees) {
    Scratch<Component*> found;
    for (auto* tree : trees)
        if (tree->isLive && tree->IsActive()) tree->CollectComponents(found.items, false);
    if (!std::is_sorted(found.items.begin(), found.items.end(), IsEarlier))  // sorting asks for memory
        std::stable_sort(found.items.begin(), found.items.end(), IsEarlier);
    Scratch<Link<Component>> components;
    components.items.assign(found.items.begin(), found.items.end());
    auto& all = components.items;
    for (size_t from = 0, to = 0; from < all.size(); from = to) {
        for (; to < all.size() && !IsEarlier(found.items[from], found.items[to]); ++to)
            if (all[to]) Wake(*all[to]);
        for (auto i = from; i < to; ++i)
            if (all[i]) Show(*all[i]);
    }
}

void Life::Appear(Component& component) {
    Wake(component);
    if (!component.IsGone()) Show(component);
}

void Life::Wake(Component& component) {
    if (component.isAwake || !component.object->IsActive()) return;  // an earlier one hid it
    component.isAwake = true;
    Guard("OnWake", component, [&] { component.OnWake(); });
}

void Life::Show(Component& component) {
    if (!component.isAwake || !component.object->IsActive()) return;
    Guard("OnShown", component, [&] { component.OnShown(); });
    if (component.isEnabled) TurnOn(component);
}

void Life::TurnOn(Component& component) {
    if (component.isOn || component.IsGone()) return;
    component.isOn = true;
    if (component.hasBegun) List(component);
    else toBegin.push_back(&component);
    Guard("OnEnabled", component, [&] { component.OnEnabled(); });
}

void Life::TurnOff(Component& component) {
    if (!component.isOn) return;
    component.isOn = false;
    component.hearing.End();
    Guard("OnDisabled", component, [&] { component.OnDisabled(); });
}

void Life::Vanish(SceneObject& tree) {
    Scratch<Component*> found;
    tree.CollectComponents(found.items, true);
    Scratch<Link<Component>> components;
    components.items.assign(found.items.begin(), found.items.end());
    for (auto& component : components.items) {
        if (!component || !component->isAwake) continue;
        TurnOff(*component);
        if (!component) continue;
        Guard("OnHidden", *component, [&] { component->OnHidden(); });
        if (component) component->StopAllRoutines();
    }
}

// What is made by one that begins, begins in the same frame: it is drawn in it.
void Life::BeginAll() {
    while (!toBegin.empty()) {
        Scratch<Link<Component>> beginning;
        auto& all = beginning.items;
        all.swap(toBegin);
        std::erase_if(all, [](auto& component) { return !component; });
        std::stable_sort(all.begin(), all.end(), [](auto& a, auto& b) { return IsEarlier(a.Get(), b.Get()); });
        for (auto& component : all) {
            if (!component || component->hasBegun || !component->isOn) continue;
            component->hasBegun = true;
            List(*component);
            Guard("OnBegin", *component, [&] { component->OnBegin(); });
        }
    }
}

void Life::List(Component& component) {
    auto& table = *component.table;
    bool steps[3] = {table.stepsFixed, table.stepsFrame, table.stepsLate};
    for (int step = Fixed; step <= Late; ++step)
        if (steps[step] && !std::exchange(component.isListed[step], true)) newSteppers[step].push_back(&component);
}

void Life::DropIdle(Step step) {
    auto isIdle = [&](Component* component) {
        if (!component->isOn) component->isListed[step] = false;
        return !component->isOn;
    };
    std::erase_if(steppers[step], isIdle);
    std::erase_if(newSteppers[step], isIdle);
}

void Life::RunStep(Step step) {
    DropIdle(step);
    auto& all = steppers[step];
    for (auto* component : newSteppers[step])
        all.insert(std::upper_bound(all.begin(), all.end(), component, IsEarlier), component);
    newSteppers[step].clear();
    for (size_t i = 0; i < all.size(); ++i) {
        auto& component = *all[i];
        if (!component.isOn) continue;
        switch (step) {
            case Fixed: Guard("OnFixedStep", component, [&] { component.OnFixedStep(); }); break;
            case Frame: Guard("OnFrame", component, [&] { component.OnFrame(); }); break;
            case Late: Guard("OnLateStep", component, [&] { component.OnLateStep(); }); break;
        }
    }
}

// A call-back may end once more what ends already.
void Life::Destroy(SceneObject& tree) {
    if (tree.IsGone() || !tree.isLive) return;
    if (tree.IsActive()) Vanish(tree);
    if (tree.IsGone()) return;
    ForTree(tree, [](SceneObject& object) {
        object.SceneObject::Vanish();
        for (auto* component : object.Components()) {
            TurnOff(*component);  // one that a call-back has added just now
            component->Component::Vanish();
        }
    });
    tree.Detach();
    destroyedTrees.emplace_back(&tree);
}

void Life::Destroy(Component& component) {
    if (component.IsGone() || !component.object->isLive) return;
    TurnOff(component);
    if (component.IsGone()) return;
    component.StopAllRoutines();
    component.Component::Vanish();
    auto& all = component.object->components;
    auto place = std::find_if(all.begin(), all.end(), [&](auto& other) { return other.get() == &component; });
    destroyedComponents.push_back(std::move(*place));
    all.erase(place);
}

void Life::EndComponent(Component& component) {
    if (component.isAwake) Guard("OnDestroyed", component, [&] { component.OnDestroyed(); });
}

// In the last call-back a dying tree still sees itself, but nothing comes to life in it any more.
void Life::ReleaseDestroyed() {
    while (!destroyedTrees.empty() || !destroyedComponents.empty()) {
        auto trees = std::exchange(destroyedTrees, {});
        auto components = std::exchange(destroyedComponents, {});
        for (auto& component : components) EndComponent(*component);
        for (auto& tree : trees) {
            ForTree(*tree, [](SceneObject& object) {
                object.Reappear();
                object.isLive = false;
                for (auto& component : object.components) component->Reappear();
            });
            ForTree(*tree, [](SceneObject& object) {
                for (auto* component : object.Components()) EndComponent(*component);
            });
        }
        // In its last call-back, one may have started something with another whose last call-back was before. What is
        // let go while they are freed, such as a cover over the screen, finds none of them any more.
        for (auto& component : components) component->StopAllRoutines();
        for (auto& tree : trees)
            ForTree(*tree, [](SceneObject& object) {
                object.SceneObject::Vanish();
                for (auto& component : object.components) {
                    component->StopAllRoutines();
                    component->Component::Vanish();
                }
            });
        for (int step = Fixed; step <= Late; ++step) DropIdle(Step(step));  // what is freed now may not be stepped
        TimedCalls::DropGone();
    }
}

}
