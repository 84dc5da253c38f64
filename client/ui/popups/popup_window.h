#pragma once
#include "client/ui/popups/popup_common_window.h"
#include "engine/ui/text.h"

namespace Kestrova::Client {

// Explains something in a few words.
class PopupWindow : public PopupCommonWindow {
public:
    CLASS(PopupWindow, PopupCommonWindow)
    FIELDS((Link<Text>) popupText)

    void SetText(String text) { popupText->text = text; }
    using PopupCommonWindow::Show;
    void Show(String text, SceneObject* rect, Position position, Ref<TagSettings> tagSettings) {
        SetText(text);
        Show(rect, position, tagSettings);
    }
};

}
