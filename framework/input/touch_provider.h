#pragma once
#include <memory>
#include <vector>
#include "base/log/log.h"
#include "engine/input/fingers.h"

namespace Vantrel {

// Whoever has one calls Update each frame.
template <class Touch> class TouchSource {
public:
    virtual ~TouchSource() = default;
    virtual void Update() = 0;
    const std::vector<Touch>& Touches() const { return touches; }  // of the last update

protected:
    std::vector<Touch> touches;
};

using ITouchProvider = TouchSource<Finger>;

class NativeTouchProvider : public ITouchProvider {
public:
    void Update() override { touches = Fingers::All(); }
};

// The mouse as finger 1, from the frame in which its button goes down to that in which it is up again.
class MouseTouchProvider : public ITouchProvider {
public:
    void Update() override;

private:
    Vector2 lastPosition;
    double lastTime = 0;
};

class InputController {
public:
    InputController() { Log::Debug("Using native touches"); }
    void Update() { provider->Update(); }
    const std::vector<Finger>& Touches() const { return provider->Touches(); }

private:
    std::unique_ptr<ITouchProvider> provider = std::make_unique<NativeTouchProvider>();
};

}
