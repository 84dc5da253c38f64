#pragma once
#include "engine/objects/component.h"

namespace Vantrel {

class Core;

// The core's foothold in the engine: a component on a hidden object that outlives every scene.
class CoreObject : public Component {
public:
    CLASS(CoreObject, Component)
    void OnFrame() override;
    void OnDisabled() override { isOver = true; }

    static CoreObject* Make(Core& core);

private:
    void OnFocus(bool isGained);
    void OnPause(bool isPaused);
    void OnQuit();
    void OnSceneLoaded();

    Core* core = nullptr;
    bool isOver = false;  // once disabled, it gives the core no more frames
};

}
