#include "client/mainmenu/menu_request_friendly_battle_top.h"
#include "client/clan/panel_clan_tabs.h"
#include "client/common/global_controller.h"
#include "client/common/profile/profile_controller.h"
#include "client/common/profile/profile_data.h"
#include "client/mainmenu/horizontal_scroll_snap.h"
#include "client/rpc/profile/friendly_battle.h"
#include "client/rpc/profile/profile.h"
#include "client/ui/popups/line_text_info_stack.h"
#include "common/data/friendly_battle.h"
#include "common/strings.h"
#include "engine/ui/text.h"

namespace Kestrova::Client {

void MenuRequestFriendlyBattleTop::OnEnabled() {
    Hear(_profile->OnShowRequestFriendlyBattle, &MenuRequestFriendlyBattleTop::ShowRequest);
    Hear(_profile->OnHideRequestFriendlyBattle, &MenuRequestFriendlyBattleTop::HideRequest);
    Hear(_profileController->OnHideRequestFriendlyBattle, &MenuRequestFriendlyBattleTop::HidePanel);  // he has answered
    auto& player = _profileController->profileData;
    if (!player || player->friendlyBattleProfile->friendIdForFriendlyBattle.IsNullOrEmpty()) HidePanel();
}

// On the clan screen the player sees it among his friends.
void MenuRequestFriendlyBattleTop::ShowRequest(Ref<ShowRequestFriendlyBattleArgs> args) {
    if (PanelScreenType(_pager->CurrentScreen()) == PanelScreenType::Clans) return;
    txtRequestFriendlyBattleTop->text = Strings::Get("str_request_friendly_battle_top", args->friendName);
    ShowPanel();
}

void MenuRequestFriendlyBattleTop::HideRequest() {
    HidePanel();
    _lineTextInfoStack->Tell("str_request_friendly_battle_end");
}

void MenuRequestFriendlyBattleTop::GoToFriendTab() {
    HidePanel();
    _panelClanTabs->OpenAt(PanelClanTabsType::Friends);
}

}
