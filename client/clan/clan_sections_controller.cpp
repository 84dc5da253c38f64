#include "client/clan/clan_sections_controller.h"
#include "client/clan/panel_clan_tabs.h"
#include "client/mainmenu/menu_request_friendly_battle_top.h"
#include "client/mainmenu/menu_unlocks.h"

namespace Kestrova::Client {

void ClanSectionsController::PostOpen() {
    _menuRequestFriendlyBattleTop->HidePanel();
    if (isOpened || !_menuUnlocks->AreClansOpen()) return;
    isOpened = true;
    _panelClanTabs->PreOpen();
    _panelClanTabs->PostOpen();
}

void ClanSectionsController::PostClose() {
    if (!std::exchange(isOpened, false)) return;
    _panelClanTabs->PreClose();
    _panelClanTabs->PostClose();
}

}
