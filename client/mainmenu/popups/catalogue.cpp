#include "client/mainmenu/popups/guide_window.h"
#include "client/mainmenu/popups/line_text_info_stack.h"
#include "client/mainmenu/popups/popup_clan_btn_window.h"
#include "client/mainmenu/popups/popup_hint_window.h"
#include "client/mainmenu/popups/rate_us_window.h"
#include "client/mainmenu/popups/show_popup_button.h"
#include "client/ui/button_click_handler.h"
#include "engine/ui/image.h"
#include "framework/injection/catalogue.h"

namespace Kestrova::Client {

CATALOGUE(Popups) {
    Component<PopupCommonWindow>();
    SceneObject<PopupWindow>();
    SceneObject<PopupClanBtnWindow>();
    Component<ShowPopupButton>();

    SceneObject<LineTextInfoStack>();
    Component<LineTextInfo>();

    SceneObject<GuideWindow>();
    Component<GuideScreen>();
    SceneObject<RateUsWindow>();
    SceneObject<PopupHintWindow>();
}

}
