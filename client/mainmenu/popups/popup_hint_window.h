#pragma once
#include "client/ui/window_behaviour.h"

namespace Kestrova::Client {

// Points at a place on the height of something.
class PopupHintWindow : public WindowBehaviour {
public:
    CLASS(PopupHintWindow, WindowBehaviour)

    void Show(SceneObject* /*target*/) {}
};

}
