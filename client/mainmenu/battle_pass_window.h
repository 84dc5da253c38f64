#pragma once
#include "client/ui/window_behaviour.h"

namespace Kestrova::Client {

// The rewards of the season.
class BattlePassWindow : public WindowBehaviour {
public:
    CLASS(BattlePassWindow, WindowBehaviour)

    virtual void BattlePassClick() {}
    virtual void UpdatePanel() {}  // tells MenuPanelTopAdditional how far the player has come
};

}
