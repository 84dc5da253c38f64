#include "client/clan/clan_section.h"
#include "client/clan/clan_sections_controller.h"
#include "client/clan/editors/badge_constructor_window.h"
#include "client/clan/editors/clan_card_editor.h"
#include "client/clan/editors/clan_settings_window.h"
#include "client/clan/editors/create_clan_window.h"
#include "client/clan/editors/location_window.h"
#include "client/clan/info/change_clan_leader_window.h"
#include "client/clan/info/clan_info_window.h"
#include "client/clan/info/member_list_item.h"
#include "client/common/analytics/analytics_controller.h"
#include "client/common/params/parameter_lists.h"
#include "client/common/profile/profile_controller.h"
#include "client/mainmenu/menu_request_friendly_battle_top.h"
#include "client/mainmenu/menu_unlocks.h"
#include "client/mainmenu/popups/line_text_info_stack.h"
#include "client/mainmenu/popups/popup_clan_btn_window.h"
#include "client/mainmenu/profile/player_profile_window.h"
#include "client/rpc/clan_user/clan_user.h"
#include "client/rpc/client_rpc_controller.h"
#include "client/rpc/server_requests.h"
#include "client/ui/button_color.h"
#include "client/ui/notification_wnd.h"
#include "client/ui/stepper.h"
#include "common/content/references_containers.h"
#include "common/lists/exp_for_level_list.h"
#include "engine/ui/image.h"
#include "engine/ui/input_field.h"
#include "engine/ui/scroll_view.h"
#include "engine/ui/text.h"
#include "framework/injection/catalogue.h"
#include "framework/rpc/time.h"

namespace Kestrova::Client {

CATALOGUE(Clan) {
    // The screen
    SceneObject<ClanSectionsController>();
    Component<ClanSectionButton>();
    Component<ClanSectionRoot>();

    SceneObject<ClanInfoWindow>();
    SceneObject<ChangeClanLeaderWindow>();
    Component<MemberListItem>();
    Component<ClanOwnMemberListItem>();
    Component<MemberListItemMedals>();

    Component<CreateClanWindow>();
    SceneObject<ClanSettingsWindow>();
    Component<ClanCardEditor>();
    SceneObject<LocationWindow>();
    Component<LocationElement>();
    SceneObject<BadgeConstructorWindow>();
    Component<Badge>();
}

}
