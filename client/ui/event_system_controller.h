#pragma once
#include "engine/input/pointer.h"
#include "engine/objects/component.h"
#include "engine/outside/console.h"

namespace Kestrova::Client {

// The scene feels no touches while the developers' console is open.
class EventSystemController : public Component {
public:
    CLASS(EventSystemController, Component)
    void OnLateStep() override { Pointers::areOn = !Console::isVisible; }
};

}
