#pragma once
#include "client/mainmenu/bar_buttons.h"
#include "client/mainmenu/marks/mark.h"

namespace Kestrova::Client {

// The bar below the menu, with a button for each screen and what waits there.
class ButtonsBottomAndMarksList : public BaseBehaviour {
public:
    CLASS(ButtonsBottomAndMarksList, BaseBehaviour)
    FIELDS((List<Link<Mark>>) marks)  // by screen; "none" for one without

    void CheckMarks(int screen) {
        if (screen >= 0 && screen < marks.Count() && marks[screen]) marks[screen]->CheckMarks();
    }
    void ActivateButtonsBottom() { SetButtonsActive(*object, true); }
    void DeactivateButtonsBottom() { SetButtonsActive(*object, false); }
};

}
