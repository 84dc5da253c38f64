#pragma once
#include "common/base_behaviour.h"
#include "common/data/battle.h"

namespace Kestrova::Client {

// The arena's flags.
class FlagsController : public BaseBehaviour {
public:
    CLASS(FlagsController, BaseBehaviour)

    virtual SceneObject* GetFlagByType(BattleInfo::FlagType) const { return nullptr; }
};

}
