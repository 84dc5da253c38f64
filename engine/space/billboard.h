#pragma once
#include "engine/objects/scene_object.h"

namespace Engine {

// Turns its object to the main camera, however that one and the objects above are turned.
class Billboard : public Component {
public:
    CLASS(Billboard, Component)

    void OnEnabled() override;
    void OnDisabled() override;

    static void RunAll();  // by the frame
};

}
