#include "client/ui/points.h"
#include "engine/motion/moves.h"
#include "engine/values/random.h"

namespace Kestrova::Client {

void Points::Init(Action onEndFly, std::function<void(SceneObject*)> onBackToPool) {
    isFly = false;
    _controllerEndFly = onEndFly;
    _controllerBackToPool = onBackToPool;
}

void Points::Fly(Vector2 startPos, Vector2 endPos, Action funcEndFly, Action funcEndAll, std::optional<float> animTime) {
    isFly = true;
    float time = animTime ? *animTime : Random::Range(0.4f, 1.f);
    Vector2 aside = {Random::Range(-spread, spread), Random::Range(-spread, spread)};
    object->rectangle->anchoredPosition = startPos + aside;
    MoveAnchored(object, endPos, time, {.ease = Ease::InOutSine, .onComplete = [=, this] {
        EndFly(funcEndFly, funcEndAll);
    }});
}

void Points::EndFly(const Action& funcEndFly, const Action& funcEndAll) {
    if (_controllerEndFly) _controllerEndFly();
    isFly = false;
    ShowEndFlyAnimation([=, this] {
        if (_controllerBackToPool) _controllerBackToPool(object);
        if (funcEndAll) funcEndAll();
    });
    if (funcEndFly) funcEndFly();
}

}
