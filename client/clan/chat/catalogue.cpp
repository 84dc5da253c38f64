#include "client/clan/chat/card_donations.h"
#include "client/clan/chat/cards_received_window.h"
#include "client/clan/chat/clan_chat_achievements_message.h"
#include "client/clan/chat/clan_chat_card_requesting_message.h"
#include "client/clan/chat/clan_chat_chest_panel.h"
#include "client/clan/chat/clan_chat_info_message.h"
#include "client/clan/chat/clan_chat_window.h"
#include "client/clan/chat/clan_choose_request_card.h"
#include "client/clan/chat/clan_pool.h"
#include "client/clan/clan_records.h"
#include "client/clan/info/change_clan_leader_window.h"
#include "client/clan/info/clan_info_window.h"
#include "client/common/analytics/analytics_controller.h"
#include "client/common/cards/card_data_list_controller.h"
#include "client/common/cards/card_rarity_controller.h"
#include "client/common/chests/chest_range_data_controller.h"
#include "client/common/params/parameter_lists.h"
#include "client/common/profile/profile_controller.h"
#include "client/deck/cards/card_looks.h"
#include "client/mainmenu/menu_timers.h"
#include "client/mainmenu/points/points_fly.h"
#include "client/mainmenu/popups/line_text_info_stack.h"
#include "client/mainmenu/popups/popup_window.h"
#include "client/mainmenu/popups/show_popup_button.h"
#include "client/mainmenu/profile/player_profile_window.h"
#include "client/mainmenu/tabs/panel_clan_tabs.h"
#include "client/rpc/clan_user/clan_user.h"
#include "client/rpc/client_rpc_controller.h"
#include "client/ui/button_color.h"
#include "client/ui/notification_wnd.h"
#include "common/content/references_containers.h"
#include "engine/input/on_screen_keyboard.h"
#include "engine/ui/image.h"
#include "engine/ui/scroll_view.h"
#include "engine/ui/text.h"
#include "framework/injection/catalogue.h"
#include "framework/rpc/time.h"

namespace Kestrova::Client {

CATALOGUE(ClanChat) {
    Singleton<CardDonations>();

    SceneObject<ClanChatWindow>();
    SceneObject<ClanChooseRequestCard>();
    Component<CardChooseRequest>();
    SceneObject<CardsReceivedWindow>();
    Component<ClanChatChestPanel>();

    // The lines
    SceneObject<ClanPool>();
    Component<ClanChatMessage>();
    Component<ClanChatPlayerMessage>();
    Component<ClanChatAchievementsMessage>();
    Component<ClanChatInfoMessage>();
    Component<ClanChatCardRequestingMessage>();
}

}
