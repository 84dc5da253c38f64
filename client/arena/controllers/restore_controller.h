#pragma once
#include "common/base_behaviour.h"

namespace Kestrova::Client {

struct GetRestoreMatchDataArgs;

// Rebuilds a running match from what the server remembers of it.
class RestoreController : public BaseBehaviour {
public:
    CLASS(RestoreController, BaseBehaviour)

    Event<> OnStartMatch;
    Event<Ref<GetRestoreMatchDataArgs>> OnRestoreBattle;

    virtual void GetRestoreMatchDataInStart() {}   // the scene is new
    virtual void GetRestoreMatchDataInBattle() {}  // it stands already
};

}
