#pragma once
#include <functional>
#include <optional>
#include "base/values/list.h"
#include "common/base_behaviour.h"
#include "engine/scenes/template.h"

namespace Kestrova::Client {

// A mobilisation point on its way over the screen.
class MobilPoints : public BaseBehaviour {
public:
    CLASS(MobilPoints, BaseBehaviour)

    // Begins near its place, since several fly at once. Without a time each of them takes its own.
    void Fly(List<Vector2> way, std::optional<float> time, std::function<void()> onEndFly);
};

// Lets mobilisation points that somebody has gained on the field fly to the others. This is only a show: how many there
// are the server tells.
class MobilPointsFly : public BaseBehaviour {
public:
    CLASS(MobilPointsFly, BaseBehaviour)
    FIELDS(
        (const Template*) pointsFlyPrf,    // appears, waits and vanishes by itself
        (Link<SceneObject>) showFlyPoint)  // what they fly over; places are those from its centre

    using Action = std::function<void()>;
    struct Flight {
        int countToFly = 0;
        Vector2 startPos, endPos;
        float timeDelayFly = 0, timeDelayRecycle = 0;  // before the flight and after it
        std::optional<float> time = {};
        Action funcEndOnePart = nullptr, funcEndAll = nullptr;  // as each arrives, and after the last
    };
    void Init();
    void FlyArc(const Flight& flight);
    void Fly(const Flight& flight);  // straight

private:
    void Launch(const Flight& flight, List<Vector2> way);
};

}
