#pragma once
#include "client/mainmenu/tabs/panel_clan_tabs.h"

namespace Kestrova::Client {

// What a section of the clan screen adds to its tab: its name, which may depend on whether the player is in a clan.
class ClanSectionButton : public BaseBehaviour {
public:
    CLASS(ClanSectionButton, BaseBehaviour)
    FIELDS((PanelClanTabsType) tab)

    String textString = "";
    virtual void SetButtonText() {}
};

// A section of the clan screen. It makes its window when it is first shown.
class ClanSectionRoot : public BaseBehaviour {
public:
    CLASS(ClanSectionRoot, BaseBehaviour)
    FIELDS((PanelClanTabsType) tab)

    virtual void Show([[maybe_unused]] String title) {}
};

}
