#pragma once
#include "common/base_behaviour.h"

namespace Kestrova::Client {

// The badges of the buttons at the bottom of the menu.
class ButtonsBottomAndMarksList : public BaseBehaviour {
public:
    CLASS(ButtonsBottomAndMarksList, BaseBehaviour)

    virtual void CheckMarks([[maybe_unused]] int screen) {}
};

}
