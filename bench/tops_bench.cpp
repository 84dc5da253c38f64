// What a frame costs while the list of the best players scrolls, with few of them and with hundreds.
//     build/play/tops_bench
#include "bench/menu.h"
#include "client/mainmenu/tabs/panel_player_tabs.h"
#include "client/mainmenu/tops/top_players_controller.h"
#include "client/rpc/profile/top_lists.h"
#include "engine/ui/scroll_view.h"

using namespace Kestrova;
using namespace Kestrova::Client;

int main() {
    Menu menu;
    menu.MoveTo(PanelScreenType::Player);
    FindFirst<PanelPlayerTabs>()->SelectTab(1);
    menu.Pass(60);
    auto& view = *FindByName("PlayersView")->Get<ScrollView>();
    for (int count : {20, 500}) {
        List<Ref<TopUser>> users;
        for (int i = 0; i < count; ++i) {
            auto number = std::to_string(i);
            users.Add(New<TopUser>(i, "player-" + number, i % 5 - 2, "Player " + number, nullptr, i * 100, i, nullptr));
        }
        FindFirst<TopPlayersController>()->OnSendTopUsers(New<SendTopUsersArgs>(users, users[3]));
        float at = 1;
        menu.Measure(count, "players", [&] { view.SetPosition({0, at -= 0.003f}); });
    }
}
