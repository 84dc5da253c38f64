#pragma once
#include <optional>
#include "common/base_behaviour.h"

namespace Kestrova::Client {

// An icon that flies from a reward to where it is counted, and then goes back to its pool.
class Points : public BaseBehaviour {
public:
    CLASS(Points, BaseBehaviour)
    FIELDS((float, 30) spread)  // how far from the given place it may start, each way

    using Action = std::function<void()>;

    // What its pool wants to hear of every flight
    void Init(Action onEndFly, std::function<void(SceneObject*)> onBackToPool);
    // funcEndFly is called when it arrives, funcEndAll when it is back in the pool. Without a time it takes its own.
    void Fly(Vector2 startPos, Vector2 endPos, Action funcEndFly, Action funcEndAll, std::optional<float> animTime = {});
    virtual void ShowEndFlyAnimation(Action onComplete) { if (onComplete) onComplete(); }

    bool isFly = false;

private:
    void EndFly(const Action& funcEndFly, const Action& funcEndAll);

    Action _controllerEndFly;
    std::function<void(SceneObject*)> _controllerBackToPool;
};

}
