#pragma once
#include "client/ui/window_behaviour.h"

namespace Kestrova::Client {

// Announces a new season, and leads to its road.
class BattlePassStartedWindow : public WindowBehaviour {
public:
    CLASS(BattlePassStartedWindow, WindowBehaviour)
    NEEDS(
        (class MenuUnlocks*) _menuUnlocks,
        (Reference<class BattlePassWindow>) _battlePassWindow,
        (Reference<class BattlePointsDetailsWindow>) _detailsWindow)
    CALLS(ShowBattlePassWnd)

    void ShowBattlePassWnd();

private:
    void PresentLevelReward();
};

}
