#pragma once
#include "base/values/list.h"
#include "common/base_behaviour.h"

namespace Kestrova::Client {

class Squad;

// All squads on the battlefield.
class SquadsController : public BaseBehaviour {
public:
    CLASS(SquadsController, BaseBehaviour)

    List<Link<Squad>> squads;
};

}
