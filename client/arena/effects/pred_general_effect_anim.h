#pragma once
#include "common/base_behaviour.h"

namespace Kestrova::Client {

// Rolls over the arena when a commander is called.
class PredGeneralEffectAnim : public BaseBehaviour {
public:
    CLASS(PredGeneralEffectAnim, BaseBehaviour)

    virtual void Init() {}
};

}
