#include "framework/injection/catalogue.h"
#include "client/mainmenu/buttons_bottom_and_marks_list.h"
#include "client/mainmenu/buy_cards_window.h"
#include "client/mainmenu/buy_piggy_bank_window.h"
#include "client/mainmenu/change_name_window.h"
#include "client/mainmenu/chest_timer.h"
#include "client/mainmenu/language_window.h"
#include "client/mainmenu/main_menu_restore_controller.h"
#include "client/mainmenu/main_menu_scene_controller.h"
#include "client/mainmenu/menu_panel_bottom_element.h"
#include "client/mainmenu/menu_panel_top.h"
#include "client/mainmenu/notices/all_changed_window.h"
#include "client/mainmenu/notices/menu_tutorial_direct_control_window.h"
#include "client/mainmenu/notices/news_banner_window.h"
#include "client/mainmenu/notices/notification_subscriber_window.h"
#include "client/mainmenu/offer_piggy_bank.h"
#include "client/mainmenu/open_crate_window.h"
#include "client/mainmenu/panel_clan_tabs.h"
#include "client/mainmenu/piggy_bank_popup.h"
#include "client/mainmenu/piggy_bank_ready_window.h"
#include "client/mainmenu/points/points.h"
#include "client/mainmenu/points/points_fly.h"
#include "client/mainmenu/popups/guide_window.h"
#include "client/mainmenu/popups/line_text_info.h"
#include "client/mainmenu/popups/line_text_info_stack.h"
#include "client/mainmenu/popups/popup_clan_btn_window.h"
#include "client/mainmenu/popups/popup_hint_window.h"
#include "client/mainmenu/popups/popup_window.h"
#include "client/mainmenu/popups/rate_us_window.h"
#include "client/mainmenu/popups/show_popup_button.h"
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

    SceneObject<PointsFly>();
    Component<Points>();

    SceneObject<LanguageWindow>();
    SceneObject<ChangeNameWindow>();

    SceneObject<PopupWindow>();
    SceneObject<PopupClanBtnWindow>();
    SceneObject<PopupHintWindow>();
    SceneObject<GuideWindow>();
    SceneObject<RateUsWindow>();
    SceneObject<LineTextInfoStack>();
    Component<LineTextInfo>();
    Component<ShowPopupButton>();

    SceneObject<NewsBannerWindow>();
    SceneObject<NotificationSubscriberWindow>();
    SceneObject<MenuTutorialDirectControlWindow>();
    SceneObject<AllChangedWindow>();
}

}
