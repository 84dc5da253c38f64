// What a frame of the clan war's map costs with all its hexes: while it stands still, while it moves, and with none of
// it in sight. It is drawn with OpenGL functions that do nothing.
//     build/play/war_bench
#include "bench/frames.h"
#include "bench/log_in.h"
#include "client/init/network_controller.h"
#include "client/mainmenu/clan/war/clan_war_window.h"
#include "client/mainmenu/clan/war/hex_item.h"
#include "client/mainmenu/tabs/panel_clan_tabs.h"
#include "client/rpc/clan_user/membership.h"
#include "client/ui/horizontal_scroll_snap.h"
#include "engine/scenes/find.h"
#include "engine/time/clock.h"
#include "engine/ui/scroll_view.h"
#include "engine/window/display.h"

using namespace Kestrova;
using namespace Kestrova::Client;

extern "C" int drawCalls;

int main() {
    setenv("SDL_VIDEODRIVER", "offscreen", true);
    setenv("SDL_AUDIODRIVER", "dummy", true);
    Clock::UseManual(1 / 60.f);
    LogIn("veteran");
    Display display("", 1080, 1920);
    display.RunFrame();  // from now on each frame is drawn
    Scenes::Load("main_menu");
    Frame::Run();
    FindFirst<NetworkController>()->SetEnabled(false);  // there is no line to watch
    auto& pager = *FindFirst<HorizontalScrollSnap>();
    pager.MoveToScreen(int(PanelScreenType::Clans));
    FindFirst<PanelClanTabs>()->SelectTab(int(PanelClanTabsType::WarMap));
    for (int i = 0; i < 60; ++i) Frame::Run();

    auto server = Server::Player::Load("veteran");
    auto& profile = *Core::Resolve<ProfileController>();
    profile.SendProfileClan(server->clan);
    profile.SetClanWarState(&Server::ClanWar::Of(*server));
    for (int i = 0; i < 60; ++i) Frame::Run();
    auto& map = *FindFirst<ClanWarWindow>();
    int hexes = int(map.object->GetAllBelow<HexItem>().size());
    auto measure = [&](const char* what, auto before) {
        drawCalls = 0;
        MeasureFrames(hexes, what, 300, before);
        std::printf("    %d draw calls\n", drawCalls / 300);
    };
    measure("hexes that stand still", [] {});
    auto& view = *map.object->GetBelow<ScrollView>();
    float at = 0;
    measure("hexes that move", [&] { view.SetPosition({at += 0.003f, at}); });
    pager.MoveToScreen(int(PanelScreenType::Battle));
    for (int i = 0; i < 120; ++i) Frame::Run();
    measure("hexes out of sight", [] {});
    Core::Destroy();
}
