#pragma once
#include "client/ui/window_behaviour.h"

namespace Kestrova::Client {

class BattlePassWindow;
class BattlePointsDetailsWindow;

// Announces a new season, and leads to its road.
class BattlePassStartedWindow : public WindowBehaviour {
public:
    CLASS(BattlePassStartedWindow, WindowBehaviour)
    NEEDS(
        (Reference<BattlePassWindow>) _battlePassWindow,
        (Reference<BattlePointsDetailsWindow>) _detailsWindow)
    CALLS(ShowBattlePassWnd)

    void ShowBattlePassWnd();
};

}
