#include "client/clan/editors/location_window.h"
#include "client/clan/info/clan_info_window.h"
#include "client/clan/search/advanced_search_window.h"
#include "client/clan/search/clan_list_item.h"
#include "client/clan/search/clan_list_window.h"
#include "client/common/profile/profile_controller.h"
#include "client/mainmenu/popups/line_text_info_stack.h"
#include "client/rpc/clan_user/clan_user.h"
#include "client/rpc/client_rpc_controller.h"
#include "client/ui/lock_panel.h"
#include "client/ui/stepper.h"
#include "common/content/references_containers.h"
#include "engine/ui/image.h"
#include "engine/ui/input_field.h"
#include "engine/ui/scroll_view.h"
#include "engine/ui/text.h"
#include "framework/injection/catalogue.h"

namespace Kestrova::Client {

CATALOGUE(ClanSearch) {
    Component<ClanListWindow>();
    Component<ClanListItem>();
    SceneObject<AdvancedSearchWindow>();
}

}
