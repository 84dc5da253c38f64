#include "client/clan/clan_marks.h"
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
#include "client/clan/panel_clan_tabs.h"
#include "client/clan/top_clans_controller.h"
#include "client/ui/button_color.h"
#include "client/ui/menu_timers.h"
#include "client/ui/stepper.h"
#include "engine/ui/image.h"
#include "engine/ui/input_field.h"
#include "engine/ui/scroll_view.h"
#include "framework/injection/catalogue.h"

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
    SceneObject<PanelClanTabs>();
    Component<MarkClanBuilds>();
    Component<MarkFriendRequest>();
    Component<MarkFriendsList>();
    Component<MarkSearchChat>();
    Component<MarkSearchClan>();
    Component<MarkSocial>();
    Component<TopClansController>();
}

}
