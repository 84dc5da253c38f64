#pragma once
#include <exception>
#include <functional>
#include <span>
#include <vector>
#include "engine/objects/scene_object.h"

namespace Engine {

// Wakes, steps and ends the components of everything that lives. All but Guard is for objects, scenes and the frame.
class Life {
public:
    enum Step { Fixed, Frame, Late };

    static void Enliven(SceneObject& tree);  // from now on its components live
    // They became active: wakes and enables, by class order and then scene order. All of one class order wake before the
    // first of them is enabled, so it may call any other.
    static void Appear(std::span<SceneObject* const> trees);
    static void Appear(SceneObject* tree) { Appear({&tree, 1}); }
    static void Appear(Component& component);
    static void Vanish(SceneObject& tree);   // it became inactive
    static void TurnOn(Component& component);
    static void TurnOff(Component& component);

    static void Destroy(SceneObject& tree);
    static void Destroy(Component& component);

    static void BeginAll();
    static void RunStep(Step step);
    static void ReleaseDestroyed();

    // Runs a call-back and logs what it throws, with the component whose operation it is. A fault that comes again in
    // frame after frame is told once and then counted.
    template <class Call> static void Guard(std::string_view what, const Component& whose, Call call) {
        GuardFor(&whose, what, call);
    }
    template <class Call> static void Guard(std::string_view what, Call call) { GuardFor(nullptr, what, call); }

private:
    template <class Call> static void GuardFor(const Component* whose, std::string_view what, Call& call) {
        try {
            call();
        } catch (const std::exception& failure) {
            Report(whose, what, failure);
        }
    }
    static void Report(const Component* whose, std::string_view what, const std::exception& failure);
    static void Wake(Component& component);
    static void Show(Component& component);
    static void ForTree(SceneObject& tree, const std::function<void(SceneObject&)>& visit);
    static void List(Component& component);
    static void DropIdle(Step step);
    static void EndComponent(Component& component);
};

}
