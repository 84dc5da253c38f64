#pragma once
#include "client/ui/window_behaviour.h"

namespace Kestrova::Client {

// Asks whether to leave the game.
class QuitWnd : public WindowBehaviour {
public:
    CLASS(QuitWnd, WindowBehaviour)
    CALLS(ButtonYesClk)

    void Show() override;

private:
    void ButtonYesClk();
};

}
