#include "framework/injection/catalogue.h"
#include "client/mainmenu/buttons_bottom_and_marks_list.h"
#include "client/mainmenu/buy_cards_window.h"
#include "client/mainmenu/buy_piggy_bank_window.h"
#include "client/mainmenu/chest_timer.h"
#include "client/mainmenu/main_menu_restore_controller.h"
#include "client/mainmenu/main_menu_scene_controller.h"
#include "client/mainmenu/menu_panel_bottom_element.h"
#include "client/mainmenu/menu_panel_top.h"
#include "client/mainmenu/offer_piggy_bank.h"
#include "client/mainmenu/open_crate_window.h"
#include "client/mainmenu/panel_clan_tabs.h"
#include "client/mainmenu/piggy_bank_popup.h"
#include "client/mainmenu/piggy_bank_ready_window.h"
#include "client/mainmenu/settings_wnd.h"
#include "client/shop/shop_controller.h"
#include "client/ui/button_click_handler.h"
#include "engine/ui/image.h"
#include "engine/ui/layout.h"
#include "engine/ui/text.h"

namespace Kestrova::Client {

CATALOGUE(MainMenu) {
    SceneObject<MainMenuSceneController>();
    SceneObject<MainMenuRestoreController>();
    SceneObject<ButtonsBottomAndMarksList>();
    SceneObject<PanelClanTabs>();
    SceneObject<SettingsWnd>();
    SceneObject<BuyCardsWindow>();
    SceneObject<BuyPiggyBankWindow>();
    SceneObject<PiggyBankReadyWindow>();
    SceneObject<OpenCrateWindow>();
    SceneObject<PiggyBankPopup>();
    SceneObject<MenuPanelTop>();
    Component<MenuPanelBottomElement>();
    Component<OfferPiggyBank>();
    Component<ChestTimer>();
}

}
