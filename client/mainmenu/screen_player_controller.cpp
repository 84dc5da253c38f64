#include "client/mainmenu/screen_player_controller.h"
#include "client/mainmenu/tabs/panel_player_tabs.h"

namespace Kestrova::Client {

void ScreenPlayerController::PreOpen() { _panelPlayerTabs->UpdateCurrentTab(); }

}
