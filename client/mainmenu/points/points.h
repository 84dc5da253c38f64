#pragma once
#include <optional>
#include "common/base_behaviour.h"

namespace Kestrova::Client {

// An icon that flies from a reward to where it is counted, and then goes back to its pool.
class Points : public BaseBehaviour {
public:
    CLASS(Points, BaseBehaviour)

    // What its pool wants to hear of every flight
    virtual void Init(std::function<void()> onEndFly, std::function<void(SceneObject*)> onBackToPool) {
        _controllerEndFly = onEndFly;
        _controllerBackToPool = onBackToPool;
    }
    void Fly(Vector2, Vector2, std::function<void()> funcEndFly, std::function<void()> funcEndAll,
             std::optional<float> = {}) {
        if (funcEndAll) funcEndAll();
        if (funcEndFly) funcEndFly();
    }

    bool isFly = false;

private:
    std::function<void()> _controllerEndFly;
    std::function<void(SceneObject*)> _controllerBackToPool;
};

}
