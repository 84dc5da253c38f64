#include "client/clan/info/clan_info_window.h"
#include "client/common/analytics/analytics_controller.h"
#include "client/common/profile/profile_controller.h"
#include "client/mainmenu/menu_unlocks.h"
#include "client/mainmenu/popups/line_text_info_stack.h"
#include "client/mainmenu/popups/popup_clan_btn_window.h"
#include "client/mainmenu/profile/player_profile_window.h"
#include "client/mainmenu/tops/top_clans_controller.h"
#include "client/mainmenu/tops/top_players_controller.h"
#include "client/rpc/clan_user/clan_user.h"
#include "client/rpc/client_rpc_controller.h"
#include "client/rpc/profile/profile.h"
#include "client/rpc/server_requests.h"
#include "client/socialplatforms/social_platforms_handler.h"
#include "client/ui/button_click_handler.h"
#include "common/content/references_containers.h"
#include "common/lists/exp_for_level_list.h"
#include "engine/ui/image.h"
#include "engine/ui/text.h"
#include "framework/config/config.h"
#include "framework/injection/catalogue.h"

namespace Kestrova::Client {

CATALOGUE(Tops) {
    Component<TopPlayersController>();
    Component<TopClansController>();
    Component<TopPlayersSlot>();
}

}
