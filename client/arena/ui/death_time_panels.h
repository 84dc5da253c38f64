#pragma once
#include "client/ui/window_behaviour.h"

namespace Kestrova::Common::Data { struct RewardElement; }

namespace Kestrova::Client {

// How long the player has lasted in a battle without an end, and what that has brought so far.
class EventDeathTimePnl : public BaseBehaviour {
public:
    CLASS(EventDeathTimePnl, BaseBehaviour)

    virtual void SetVisible(bool /*isVisible*/, bool /*isAtOnce*/) {}
};

// The result of such a battle.
class DeathTimeRewardWnd : public WindowBehaviour {
public:
    CLASS(DeathTimeRewardWnd, WindowBehaviour)

    using WindowBehaviour::Show;
    virtual void Show(List<Ref<RewardElement>>, int /*currentTime*/, int /*bestTime*/) {}  // in seconds
};

}
