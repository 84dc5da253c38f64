#pragma once
#include "client/ui/window_behaviour.h"

namespace Kestrova::Client {

// Tells how an arena challenge ended.
class SeasonRewardWindow : public WindowBehaviour {
public:
    CLASS(SeasonRewardWindow, WindowBehaviour)

    using WindowBehaviour::Show;
    virtual void Show([[maybe_unused]] bool withReward) {}
};

}
