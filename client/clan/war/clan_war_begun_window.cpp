#include "client/clan/war/clan_war_begun_window.h"
#include "client/common/global_controller.h"
#include "client/common/profile/profile_controller.h"
#include "client/mainmenu/horizontal_scroll_snap.h"
#include "client/mainmenu/tabs/panel_battle_tabs.h"
#include "client/rpc/clan_user/clan_war.h"

namespace Kestrova::Client {

constexpr int ClanWarTab = 4;

void ClanWarBegunWindow::Init() {
    WindowBehaviour::Init();
    animator->SetEnabled(false);
}

void ClanWarBegunWindow::OnEnabled() {
    Hear(_profileController->OnSendClanWarStartupCheck, [this](Ref<SendClanWarStartupCheckArgs> args) {
        if (args->isStarted) ShowLine();
    });
}

void ClanWarBegunWindow::ShowWnd() {
    WindowBehaviour::ShowWnd();
    animator->SetEnabled(true);
}

void ClanWarBegunWindow::GoToWar() {
    Hide();
    animator->SetEnabled(false);
    _pager->MoveToScreen(int(PanelScreenType::Battle));
    _panelBattleTabs->SelectTab(ClanWarTab);
}

}
