#include "client/ui/button_click_handler.h"
#include "client/ui/popups/guide_window.h"
#include "client/ui/popups/line_text_info_stack.h"
#include "client/ui/popups/popup_clan_btn_window.h"
#include "client/ui/popups/popup_hint_window.h"
#include "client/ui/popups/show_popup_button.h"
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
    SceneObject<PopupHintWindow>();
}

}
