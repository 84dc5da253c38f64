#pragma once
#include "base/values/event.h"
#include "engine/objects/component.h"

namespace Kestrova::Client {

// Tells of every frame also those whose own object is hidden, such as a countdown in a closed window.
class UpdateController : public Component {
public:
    CLASS(UpdateController, Component)

    Event<> OnUpdate;

    void OnFrame() override { OnUpdate(); }
    void OnDisabled() override { OnUpdate.Clear(); }
};

}
