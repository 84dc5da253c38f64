#include "client/clan/buildings/build_action_button.h"
#include "client/clan/buildings/build_donation_window.h"
#include "client/clan/buildings/clan_build_info_window.h"
#include "engine/ui/scroll_view.h"
#include "framework/injection/catalogue.h"

namespace Kestrova::Client {

CATALOGUE(ClanBuildings) {
    Component<BuildDonationWindow>();
    Component<BuildActionButton>();
    Component<BuildDonationIconElement>();
    Component<BuildDonationListElement>();
    SceneObject<ClanBuildInfoWindow>();
    Component<ClanBuildInfoRewardElement>();
}

}
