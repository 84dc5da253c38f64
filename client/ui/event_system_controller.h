#pragma once
#include "engine/input/pointer.h"
#include "engine/objects/component.h"
#include "engine/outside/console.h"

namespace Kestrova::Client {

// Whether the scene feels touches. While the developers' console is open it never does. Whoever only needs a moment
// without them holds a LockPanel instead, which ends by itself.
class EventSystemController : public Component {
public:
    CLASS(EventSystemController, Component)

    void SetActive(bool value) {
        isActive = value;
        OnLateStep();
    }
    void OnLateStep() override { Pointers::areOn = isActive && !Console::isVisible; }

private:
    bool isActive = true;
};

}
