// What a frame of the clan's chat costs, with a few lines and with all that the server keeps: while it stands still and
// while it moves. It is drawn with OpenGL functions that do nothing.
//     build/play/chat_bench
#include "bench/frames.h"
#include "bench/log_in.h"
#include "client/init/network_controller.h"
#include "client/mainmenu/clan/chat/clan_chat_window.h"
#include "client/rpc/clan_user/membership.h"
#include "client/ui/horizontal_scroll_snap.h"
#include "engine/scenes/find.h"
#include "engine/time/clock.h"
#include "engine/ui/scroll_view.h"
#include "engine/window/display.h"

using namespace Kestrova;
using namespace Kestrova::Client;

int main() {
    setenv("SDL_VIDEODRIVER", "offscreen", true);
    setenv("SDL_AUDIODRIVER", "dummy", true);
    Clock::UseManual(1 / 60.f);
    LogIn("veteran");
    Display display("", 1080, 1920);
    display.RunFrame();  // from now on each frame is drawn
    auto clan = Server::Player::Load("veteran")->clan;
    auto all = clan->messagesId;
    auto& profile = *Core::Resolve<ProfileController>();
    profile.SendProfileClan(clan);
    Scenes::Load("main_menu");
    Frame::Run();
    FindFirst<NetworkController>()->SetEnabled(false);  // there is no line to watch
    FindFirst<HorizontalScrollSnap>()->MoveToScreen(int(PanelScreenType::Clans));
    auto& chat = *FindFirst<ClanChatWindow>();
    for (int count : {8, all.Count()}) {
        clan->messagesId = {};
        for (int i = 0; i < count; ++i) clan->messagesId.Add(all[i]);
        profile.SendProfileClan(clan);
        chat.PreOpen();
        for (int i = 0; i < 120; ++i) Frame::Run();
        MeasureFrames(count, "lines that stand still", 300, [] {});
        float at = 1;
        MeasureFrames(count, "lines that move", 300, [&] { chat.scrollView->SetPosition({0, at -= 0.003f}); });
    }
    Core::Destroy();
}
