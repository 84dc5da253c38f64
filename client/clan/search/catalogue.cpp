#include "client/clan/search/advanced_search_window.h"
#include "client/clan/search/clan_list_item.h"
#include "client/clan/search/clan_list_window.h"
#include "client/ui/stepper.h"
#include "engine/ui/image.h"
#include "engine/ui/input_field.h"
#include "engine/ui/scroll_view.h"
#include "framework/injection/catalogue.h"

namespace Kestrova::Client {

CATALOGUE(ClanSearch) {
    Component<ClanListWindow>();
    Component<ClanListItem>();
    SceneObject<AdvancedSearchWindow>();
}

}
