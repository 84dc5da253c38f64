#include "client/common/cards/card_data_list_controller.h"
#include "client/common/cards/card_rarity_controller.h"
#include "client/common/global_controller.h"
#include "client/common/params/parameter_lists.h"
#include "client/events/event_controller.h"
#include "client/mainmenu/horizontal_scroll_snap.h"
#include "client/mainmenu/marks/clan_marks.h"
#include "client/mainmenu/marks/daily_marks.h"
#include "client/mainmenu/marks/mark_deck.h"
#include "client/mainmenu/marks/menu_marks.h"
#include "client/mainmenu/menu_unlocks.h"
#include "client/mainmenu/tabs/panel_clan_tabs.h"
#include "client/rpc/client_rpc_controller.h"
#include "client/rpc/profile/profile.h"
#include "client/rpc/server_requests.h"
#include "common/triggers/trigger_system.h"
#include "engine/ui/text.h"
#include "framework/injection/catalogue.h"
#include "framework/rpc/time.h"

namespace Kestrova::Client {

CATALOGUE(Marks) {
    Component<MarkShop>();
    Component<MarkDeck>();
    Component<MarkNation>();
    Component<MarkEmoji>();
    Component<MarkMainBattle>();
    Component<MarkSlotMachine>();
    Component<MarkEvent>();
    Component<MarkDaily>();
    Component<MarkDailyBonus>();
    Component<MarkDailyQuests>();
    Component<MarkDailyTasks>();
    Component<MarkSocial>();
    Component<MarkClanBuilds>();
    Component<MarkFriendRequest>();
    Component<MarkFriendsList>();
    Component<MarkSearchChat>();
    Component<MarkSearchClan>();
    Component<MarkProfile>();
    Component<MarkMailPost>();
}

}
