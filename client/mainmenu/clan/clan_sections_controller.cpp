#include "client/mainmenu/clan/clan_sections_controller.h"
#include "client/mainmenu/menu_request_friendly_battle_top.h"
#include "client/mainmenu/tabs/panel_clan_tabs.h"

namespace Kestrova::Client {

void ClanSectionsController::PreOpen() {
    _panelClanTabs->PreOpen();
    _menuRequestFriendlyBattleTop->HidePanel();
}

void ClanSectionsController::PostOpen() {
    _panelClanTabs->PostOpen();
    isOpened = true;
}

void ClanSectionsController::PreClose() { _panelClanTabs->PreClose(); }

void ClanSectionsController::PostClose() {
    isOpened = false;
    _panelClanTabs->PostClose();
}

}
