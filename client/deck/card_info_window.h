#pragma once
#include "client/ui/window_behaviour.h"

namespace Kestrova::Client {

class CardInfoWindow : public WindowBehaviour {
public:
    CLASS(CardInfoWindow, WindowBehaviour)

    bool IsRentedCardInfo() { return false; }
    bool isShow = false;
};

}
