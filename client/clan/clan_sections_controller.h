#pragma once
#include "client/ui/open_close_screen.h"
#include "common/base_behaviour.h"
#include "framework/injection/reference.h"

namespace Kestrova::Client {

// The clan screen, between the battle and the player. A drag announces it even if it goes back to the battle, so its
// sections open only once it is the current screen.
class ClanSectionsController : public BaseBehaviour, public IOpenCloseScreen {
public:
    CLASS(ClanSectionsController, BaseBehaviour)
    NEEDS(
        (class MenuUnlocks*) _menuUnlocks,
        (Reference<class PanelClanTabs>) _panelClanTabs,
        (Reference<class MenuRequestFriendlyBattleTop>) _menuRequestFriendlyBattleTop)

    bool isOpened = false;

    void PostOpen() override;
    void PostClose() override;

    void OnWake() override { BuildUp(); }
};

}
