// What a frame costs while the list of the best players scrolls, with few of them and with hundreds.
//     build/play/tops_bench
#include "bench/frames.h"
#include "bench/log_in.h"
#include "client/init/network_controller.h"
#include "client/mainmenu/tabs/panel_player_tabs.h"
#include "client/mainmenu/tops/top_players_controller.h"
#include "client/rpc/profile/top_lists.h"
#include "client/ui/horizontal_scroll_snap.h"
#include "engine/scenes/find.h"
#include "engine/time/clock.h"
#include "engine/ui/scroll_view.h"

using namespace Kestrova;
using namespace Kestrova::Client;

int main() {
    setenv("SDL_VIDEODRIVER", "offscreen", true);
    setenv("SDL_AUDIODRIVER", "dummy", true);
    Clock::UseManual(1 / 60.f);
    LogIn("veteran");
    Scenes::Load("main_menu");
    Frame::Run();
    FindFirst<NetworkController>()->SetEnabled(false);  // there is no line to watch
    FindFirst<HorizontalScrollSnap>()->MoveToScreen(int(PanelScreenType::Player));
    FindFirst<PanelPlayerTabs>()->SelectTab(1);
    for (int i = 0; i < 120; ++i) Frame::Run();
    auto& view = *FindByName("PlayersView")->Get<ScrollView>();
    for (int count : {20, 500}) {
        List<Ref<TopUser>> users;
        for (int i = 0; i < count; ++i) {
            auto number = std::to_string(i);
            users.Add(New<TopUser>(i, "player-" + number, i % 5 - 2, "Player " + number, nullptr, i * 100, i, nullptr));
        }
        FindFirst<TopPlayersController>()->OnSendTopUsers(New<SendTopUsersArgs>(users, users[3]));
        float at = 1;
        MeasureFrames(count, "players", 300, [&] { view.SetPosition({0, at -= 0.003f}); });
    }
    Core::Destroy();
}
