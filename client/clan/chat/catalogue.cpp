#include "client/clan/chat/card_donations.h"
#include "client/clan/chat/cards_received_window.h"
#include "client/clan/chat/clan_chat_achievements_message.h"
#include "client/clan/chat/clan_chat_card_requesting_message.h"
#include "client/clan/chat/clan_chat_chest_panel.h"
#include "client/clan/chat/clan_chat_info_message.h"
#include "client/clan/chat/clan_chat_window.h"
#include "client/clan/chat/clan_choose_request_card.h"
#include "client/clan/chat/clan_pool.h"
#include "client/common/profile/clan_records.h"
#include "client/deck/cards/card_looks.h"
#include "client/ui/button_color.h"
#include "client/ui/menu_timers.h"
#include "client/ui/popups/show_popup_button.h"
#include "engine/input/on_screen_keyboard.h"
#include "engine/ui/scroll_view.h"
#include "framework/injection/catalogue.h"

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
