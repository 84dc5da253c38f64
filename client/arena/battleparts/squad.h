#pragma once
#include "common/base_behaviour.h"
#include "common/data/battle.h"
#include "common/data/squad.h"

namespace Kestrova::Client {

class Squad : public BaseBehaviour {
public:
    CLASS(Squad, BaseBehaviour)

    SquadInfo::SquadType squadType = SquadInfo::SquadType::None;
    WarringGroup warringGroup = WarringGroup::None;
};

}
