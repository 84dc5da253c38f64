#pragma once
#include "client/ui/open_close_screen.h"
#include "common/base_behaviour.h"
#include "framework/injection/reference.h"

namespace Kestrova::Client {

// The player's screen, the last one of the menu.
class ScreenPlayerController : public BaseBehaviour, public IOpenCloseScreen {
public:
    CLASS(ScreenPlayerController, BaseBehaviour)
    NEEDS((Reference<class PanelPlayerTabs>) _panelPlayerTabs)

    void PreOpen() override;

    void OnWake() override { BuildUp(); }
};

}
