// What a frame of the clan's chat costs, with a few lines and with all that the server keeps: while it stands still and
// while it moves.
//     build/play/chat_bench
#include "bench/menu.h"
#include "client/clan/chat/clan_chat_window.h"
#include "client/rpc/clan_user/membership.h"
#include "engine/ui/scroll_view.h"

using namespace Kestrova;
using namespace Kestrova::Client;

int main() {
    Menu menu;
    auto clan = Server::Player::Load("veteran")->clan;
    auto all = clan->messagesId;
    auto& profile = *Core::Resolve<ProfileController>();
    profile.SendProfileClan(clan);
    menu.MoveTo(PanelScreenType::Clans);
    auto& chat = *FindFirst<ClanChatWindow>();
    for (int count : {8, all.Count()}) {
        clan->messagesId = {};
        for (int i = 0; i < count; ++i) clan->messagesId.Add(all[i]);
        profile.SendProfileClan(clan);
        chat.PreOpen();
        menu.Pass(120);
        menu.Measure(count, "lines that stand still", [] {});
        float at = 1;
        menu.Measure(count, "lines that move", [&] { chat.scrollView->SetPosition({0, at -= 0.003f}); });
    }
}
