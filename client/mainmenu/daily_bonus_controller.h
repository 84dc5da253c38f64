#pragma once
#include "common/base_behaviour.h"

namespace Kestrova::Client {

// The bonus of each day.
class DailyBonusController : public BaseBehaviour {
public:
    CLASS(DailyBonusController, BaseBehaviour)

    virtual void Init() {}
    virtual void SendUpdateDailyBonus() {}
    virtual void ButtonEnable() {}
};

}
