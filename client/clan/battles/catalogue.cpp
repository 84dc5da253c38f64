#include "client/clan/battles/clan_battle_tab.h"
#include "client/ui/button_color.h"
#include "client/ui/menu_timers.h"
#include "framework/injection/catalogue.h"

namespace Kestrova::Client {

CATALOGUE(ClanBattles) {
    SceneObject<ClanBattleTab>();
    Component<MemberClanBattleItem>();
}

}
