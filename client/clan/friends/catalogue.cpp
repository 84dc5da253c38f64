#include "client/clan/friends/add_friend_window.h"
#include "client/clan/friends/friend_list_window.h"
#include "client/clan/friends/friend_request_window.h"
#include "client/clan/friends/friendly_battle_panel.h"
#include "client/clan/info/member_list_item.h"
#include "client/common/analytics/analytics_controller.h"
#include "client/common/cards/card_data_list_controller.h"
#include "client/common/global_controller.h"
#include "client/common/params/parameter_lists.h"
#include "client/common/profile/profile_controller.h"
#include "client/mainmenu/buttons_bottom_and_marks_list.h"
#include "client/mainmenu/horizontal_scroll_snap.h"
#include "client/mainmenu/menu_panel_top.h"
#include "client/mainmenu/menu_panel_top_additional.h"
#include "client/mainmenu/popups/line_text_info_stack.h"
#include "client/mainmenu/profile/player_profile_window.h"
#include "client/mainmenu/search_match_controller.h"
#include "client/mainmenu/search_match_screen.h"
#include "client/mainmenu/tabs/panel_clan_tabs.h"
#include "client/rpc/client_rpc_controller.h"
#include "client/rpc/match_finder/match_finder.h"
#include "client/rpc/profile/profile.h"
#include "client/rpc/server_requests.h"
#include "client/ui/button_color.h"
#include "common/content/references_containers.h"
#include "common/lists/exp_for_level_list.h"
#include "engine/ui/image.h"
#include "engine/ui/input_field.h"
#include "engine/ui/text.h"
#include "framework/injection/catalogue.h"
#include "framework/rpc/time.h"

namespace Kestrova::Client {

CATALOGUE(Friends) {
    SceneObject<FriendListWindow>();
    Component<FriendListItem>();
    Component<FriendlyBattlePanel>();
    SceneObject<FriendRequestWindow>();
    SceneObject<AddFriendWindow>();
}

}
