#pragma once
#include "common/base_behaviour.h"
#include "framework/values/list.h"

namespace Kestrova::Client {

class Squad;

// All squads on the battlefield.
class SquadsController : public BaseBehaviour {
public:
    CLASS(SquadsController, BaseBehaviour)

    List<Link<Squad>> squads;
};

}
