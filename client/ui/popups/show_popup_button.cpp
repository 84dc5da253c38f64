#include "client/ui/popups/show_popup_button.h"
#include "client/ui/button_click_handler.h"
#include "common/strings.h"

namespace Kestrova::Client {

void ShowPopupButton::OnWake() {
    BuildUp();
    if (auto* button = Get<ButtonClickHandler>()) button->ButtonPressed.Add(this, &ShowPopupButton::OnButtonClick);
    else Get<Button>()->onClick.Add(this, &ShowPopupButton::OnButtonClick);
}

void ShowPopupButton::OnButtonClick() {
    _popupWindow->Show(Strings::Get("str_popup_" + key), sourceRect, position,
                       New<PopupCommonWindow::TagSettings>(tagType, tagAngles, tagOffset));
    if (OnPopupButtonClick) OnPopupButtonClick();
}

}
