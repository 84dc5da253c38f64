#include "client/mainmenu/screen_player_controller.h"
#include "client/mainmenu/menu_panel_top_additional.h"
#include "client/mainmenu/tabs/panel_player_tabs.h"

namespace Kestrova::Client {

void ScreenPlayerController::PreOpen() { _panelPlayerTabs->UpdateCurrentTab(); }

void ScreenPlayerController::PostOpen() {
    _menuPanelTopAdditional->SetProfileMenuTitle();
    _menuPanelTopAdditional->Show(true);
}

}
