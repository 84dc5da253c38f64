#pragma once
#include "common/base_behaviour.h"

namespace Kestrova::Client {

// Tells that the piggy bank is full.
class PiggyBankReadyWindow : public BaseBehaviour {
public:
    CLASS(PiggyBankReadyWindow, BaseBehaviour)

    virtual void Show() {}
    bool isShowing = false;
};

}
