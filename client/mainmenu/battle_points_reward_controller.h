#pragma once
#include "common/base_behaviour.h"

namespace Kestrova::Client {

// The road of rewards for battle points.
class BattlePointsRewardController : public BaseBehaviour {
public:
    CLASS(BattlePointsRewardController, BaseBehaviour)

    virtual void Init() {}
    virtual void SetActivePanel([[maybe_unused]] bool isActive) {}
};

}
