#pragma once
#include "common/base_behaviour.h"

namespace Kestrova::Client {

// The tasks of each day.
class DailyTasksController : public BaseBehaviour {
public:
    CLASS(DailyTasksController, BaseBehaviour)

    virtual void SendUpdateDailyTasks() {}
};

}
