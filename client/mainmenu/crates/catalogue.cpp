#include "client/deck/cards/card_visualizer.h"
#include "client/mainmenu/crates/crate_card_face.h"
#include "client/mainmenu/crates/crate_card_view.h"
#include "client/mainmenu/crates/crate_currency.h"
#include "client/mainmenu/crates/crate_visualizer.h"
#include "client/mainmenu/crates/get_power_cards_window.h"
#include "client/mainmenu/crates/open_crate_reward.h"
#include "client/mainmenu/crates/open_crate_window.h"
#include "client/mainmenu/crates/reward_panel.h"
#include "client/mainmenu/crates/special_crate_info.h"
#include "client/ui/button_click_handler.h"
#include "client/ui/popups/show_popup_button.h"
#include "framework/injection/catalogue.h"

namespace Kestrova::Client {

CATALOGUE(Crates) {
    SceneObject<OpenCrateWindow>();
    Component<CrateVisualizer>();
    Component<OpenCrateReward>();
    Component<CrateCurrency>();
    Component<CrateCardView>();
    Component<CrateCardFace>();
    SceneObject<GetPowerCardsWindow>();
    Component<RewardPanel>();
    Component<RewardItem>();
    Component<SpecialCrateInfo>();
}

}
