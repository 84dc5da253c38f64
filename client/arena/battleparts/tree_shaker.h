#pragma once
#include "common/base_behaviour.h"
#include "framework/injection/reference.h"

namespace Kestrova::Client {

// A tree or a bush that shakes when a squad brushes past it.
class TreeShaker : public BaseBehaviour {
public:
    CLASS(TreeShaker, BaseBehaviour)
    NEEDS(
        (Reference<class GameTimer>) _gameTimer,
        (Reference<class SquadsController>) _squadsController)
    FIELDS((float, 8) strength, (float, 1) timeShake)  // degrees, seconds

    void OnWake() override { BuildUp(); }
    void OnEnabled() override;

private:
    void OnTick();
    bool IsTouched() const;
    void ShakeAnim();

    bool _isShakeNow = false;
};

}
