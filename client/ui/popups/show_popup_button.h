#pragma once
#include "client/ui/popups/popup_window.h"

namespace Kestrova::Client {

// A button that explains what it stands beside.
class ShowPopupButton : public BaseBehaviour {
public:
    CLASS(ShowPopupButton, BaseBehaviour)
    NEEDS((Reference<PopupWindow>) _popupWindow)
    FIELDS(
        (String) key,  // of the text, without "str_popup_"
        (Link<SceneObject>) sourceRect,
        (PopupCommonWindow::Position, PopupCommonWindow::Position::Down) position,
        (PopupCommonWindow::TagType) tagType,
        (Vector3) tagAngles,
        (Vector2) tagOffset)

    std::function<void()> OnPopupButtonClick;

    void SetKey(String newKey) { key = newKey; }
    void OnButtonClick();

    void OnWake() override;
};

}
