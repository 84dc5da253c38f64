#pragma once
#include "engine/objects/component.h"

namespace Vantrel {

// Base of scene components that need services. They ask for them by BuildUp when they wake or begin.
class VantrelBehaviour : public Component {
public:
    CLASS(VantrelBehaviour, Component)
    void BuildUp();
};

}
