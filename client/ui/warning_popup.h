#pragma once
#include "common/base_behaviour.h"

namespace Engine { class Text; }

namespace Kestrova::Client {

// A warning within a window, to be read or to be answered with yes or no.
class WarningPopup : public BaseBehaviour {
public:
    CLASS(WarningPopup, BaseBehaviour)
    FIELDS(
        (Link<Text>) popupText,
        (Link<SceneObject>) okButton,
        (Link<SceneObject>) answers)  // yes and no
    CALLS(ClickOk, ClickYesOrNo)

    void Display(String idText, bool withAnswer, std::function<void(bool)> onClose, String textButton);

private:
    void ClickOk() { Close(true); }
    void ClickYesOrNo(bool yes) { Close(yes); }
    void Close(bool value);

    std::function<void(bool)> _onClose;
};

}
