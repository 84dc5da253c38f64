#include "client/clan/battles/clan_battle_tab.h"
#include "client/mainmenu/menu_timers.h"
#include "client/ui/button_color.h"
#include "framework/injection/catalogue.h"

namespace Kestrova::Client {

CATALOGUE(ClanBattles) {
    SceneObject<ClanBattleTab>();
    Component<MemberClanBattleItem>();
}

}
