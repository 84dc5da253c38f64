#include "client/mainmenu/chests/buy_crate_window.h"
#include "client/mainmenu/chests/chest_slot_element.h"
#include "client/mainmenu/chests/daily_chest.h"
#include "client/mainmenu/chests/daily_chest_timer.h"
#include "client/mainmenu/chests/fly_chest.h"
#include "client/mainmenu/chests/glory_chest.h"
#include "client/mainmenu/chests/menu_chest_controller.h"
#include "client/mainmenu/chests/tutorial_chest_logic.h"
#include "client/mainmenu/chests/unlock_crate_window.h"
#include "client/mainmenu/crates/special_crate_info.h"
#include "client/ui/button_click_handler.h"
#include "client/ui/menu_timers.h"
#include "engine/ui/image.h"
#include "engine/ui/text.h"
#include "framework/injection/catalogue.h"

namespace Kestrova::Client {

CATALOGUE(Chests) {
    SceneObject<MenuChestController>();
    Component<ChestSlotElement>();
    Component<DailyChest>();
    Component<DailyChestTimer>();
    Component<GloryChest>();
    SceneObject<FlyChest>();
    Singleton<TutorialChestLogic>();

    // What can be in them
    Component<BuyLootCardInfo>();
    Component<GetCrateWindow>();
    SceneObject<ChestRewardPopupWindow>();
    SceneObject<BuyCrateWindow>();
    SceneObject<UnlockCrateWindow>();
}

}
