#pragma once
#include "common/base_behaviour.h"

namespace Kestrova::Client {

// Leads to the day's bonus, tasks and quests.
class DailyController : public BaseBehaviour {
public:
    CLASS(DailyController, BaseBehaviour)
    FIELDS((Link<SceneObject>) btnDaily)
};

}
