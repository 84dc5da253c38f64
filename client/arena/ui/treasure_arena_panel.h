#pragma once
#include "common/base_behaviour.h"
#include "common/data/squad.h"

namespace Kestrova::Client {

// The ammunition won in a treasure battle.
class TreasureArenaPanel : public BaseBehaviour {
public:
    CLASS(TreasureArenaPanel, BaseBehaviour)

    virtual void FlyAmmo(SquadInfo::SquadType, Vector3 /*place*/) {}
};

}
