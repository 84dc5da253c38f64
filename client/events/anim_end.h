#pragma once
#include <functional>
#include "engine/objects/component.h"

namespace Kestrova::Client {

// Lets somebody hear once that an animation has ended.
class AnimEnd : public Component {
public:
    CLASS(AnimEnd, Component)
    CALLS(InvokeAction)  // by the animation

    void SetAction(std::function<void()> action) { actionEnd = std::move(action); }
    void InvokeAction() {
        if (auto action = std::exchange(actionEnd, nullptr)) action();
    }

private:
    std::function<void()> actionEnd;
};

}
