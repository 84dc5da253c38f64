#pragma once
#include "client/mainmenu/bar_buttons.h"
#include "client/mainmenu/marks/mark.h"

namespace Kestrova::Client {

// The bar below the menu, with a button for each screen and what waits there.
class ButtonsBottomAndMarksList : public BaseBehaviour {
public:
    CLASS(ButtonsBottomAndMarksList, BaseBehaviour)
    FIELDS((Link<SceneObject>) buttons)  // that the buttons stand on, in the screens' order

    void CheckMarks(int screen) {
        auto* button = buttons ? buttons->Child(screen) : nullptr;
        if (auto* mark = button ? button->GetBelow<Mark>() : nullptr) mark->CheckMarks();
    }
    void ActivateButtonsBottom() { SetButtonsActive(*object, true); }
    void DeactivateButtonsBottom() { SetButtonsActive(*object, false); }
};

}
