#pragma once
#include "common/base_behaviour.h"

namespace Kestrova::Client {

class CardInfoWindow : public BaseBehaviour {
public:
    CLASS(CardInfoWindow, BaseBehaviour)

    virtual void Hide() {}
    bool IsRentedCardInfo() { return false; }
    bool isShow = false;
};

}
