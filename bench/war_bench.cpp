// What a frame of the clan war's map costs with all its hexes: while it stands still, while it moves, and with none of
// it in sight.
//     build/play/war_bench
#include "bench/menu.h"
#include "client/clan/panel_clan_tabs.h"
#include "client/clan/war/clan_war_window.h"
#include "client/clan/war/hex_item.h"
#include "client/rpc/clan_user/clan_user.h"
#include "client/rpc/clan_user/membership.h"
#include "engine/ui/scroll_view.h"

using namespace Kestrova;
using namespace Kestrova::Client;

int main() {
    Menu menu;
    menu.MoveTo(PanelScreenType::Clans);
    FindFirst<PanelClanTabs>()->SelectTab(int(PanelClanTabsType::WarMap));
    menu.Pass(60);

    auto server = Server::Player::Load("veteran");
    auto& profile = *Core::Resolve<ProfileController>();
    profile.SendProfileClan(server->clan);
    Core::Resolve<ClanUser>()->OnSetClanWarState(&Server::ClanWar::Of(*server));
    menu.Pass(60);
    auto& map = *FindFirst<ClanWarWindow>();
    int hexes = int(map.object->GetAllBelow<HexItem>().size());
    menu.Measure(hexes, "hexes that stand still", [] {});
    auto& view = *map.object->GetBelow<ScrollView>();
    float at = 0;
    menu.Measure(hexes, "hexes that move", [&] { view.SetPosition({at += 0.003f, at}); });
    menu.MoveTo(PanelScreenType::Battle);
    menu.Measure(hexes, "hexes out of sight", [] {});
}
