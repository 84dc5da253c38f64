#include "client/common/localisation/strings_getter.h"
#include "client/mainmenu/battle_controller.h"
#include "client/mainmenu/buttons_bottom_and_marks_list.h"
#include "client/mainmenu/horizontal_scroll_snap.h"
#include "client/mainmenu/launched_url_controller.h"
#include "client/mainmenu/lock_screen_window.h"
#include "client/mainmenu/main_battle_tab.h"
#include "client/mainmenu/main_menu_restore_controller.h"
#include "client/mainmenu/main_menu_scene_controller.h"
#include "client/mainmenu/menu_battles.h"
#include "client/mainmenu/menu_friends.h"
#include "client/mainmenu/menu_margins.h"
#include "client/mainmenu/menu_notices.h"
#include "client/mainmenu/menu_panel_bottom_element.h"
#include "client/mainmenu/menu_panel_top.h"
#include "client/mainmenu/menu_panel_top_additional.h"
#include "client/mainmenu/menu_payer_rank.h"
#include "client/mainmenu/menu_request_friendly_battle_top.h"
#include "client/mainmenu/menu_tutorials.h"
#include "client/mainmenu/menu_unlocks.h"
#include "client/mainmenu/screen_player_controller.h"
#include "client/mainmenu/search_match_controller.h"
#include "client/mainmenu/search_match_screen.h"
#include "client/mainmenu/settings/account_deletion.h"
#include "client/mainmenu/settings/change_name_window.h"
#include "client/mainmenu/settings/fresh_start.h"
#include "client/mainmenu/settings/language_window.h"
#include "client/mainmenu/settings/personal_data_window.h"
#include "client/mainmenu/settings/settings_wnd.h"
#include "client/offers/offer_btn_action.h"
#include "client/ui/progress_bar_hint.h"
#include "engine/ui/input_field.h"
#include "engine/ui/layout.h"
#include "engine/ui/toggle.h"
#include "framework/injection/catalogue.h"

namespace Kestrova::Client {

CATALOGUE(MainMenu) {
    Singleton<MenuUnlocks>();
    SceneObject<MainMenuSceneController>();
    SceneObject<MenuBattles>();
    SceneObject<MenuFriends>();
    SceneObject<MenuNotices>();
    Component<MenuPayerRank>();
    SceneObject<MenuTutorials>();
    SceneObject<MainMenuRestoreController>();
    Component<LaunchedUrlController>();
    SceneObject<SearchMatchController>();
    SceneObject<SearchMatchScreen>();

    // The bars
    Component<MenuMargins>();
    SceneObject<MenuPanelTop>();
    SceneObject<MenuPanelTopAdditional>();
    SceneObject<MenuRequestFriendlyBattleTop>();
    SceneObject<ButtonsBottomAndMarksList>();
    Component<MenuPanelBottomElement>();

    // The screens
    SceneObject<HorizontalScrollSnap>();
    SceneObject<BattleController>();
    Component<BattleTutorialPanel>();
    Component<MainBattleTab>();
    Component<ArenaScrollSnap>();
    SceneObject<ScreenPlayerController>();
    Component<LockScreenWindow>();

    Singleton<FreshStart>();
    Singleton<AccountDeletion>();
    SceneObject<SettingsWnd>();
    Component<SettingsSwitch>();
    SceneObject<PersonalDataWindow>();

    SceneObject<LanguageWindow>();
    Component<LanguageElement>();
    SceneObject<ChangeNameWindow>();
}

}
