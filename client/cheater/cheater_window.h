#pragma once
#include "common/base_behaviour.h"

namespace Kestrova::Client {

// A page of the panel that lies over it until it is closed.
class CheaterWindow : public BaseBehaviour {
public:
    CLASS(CheaterWindow, BaseBehaviour)
    CALLS(Show, Hide)

    void Show() { object->SetActive(true); }
    virtual void Hide() { object->SetActive(false); }

    void OnWake() override { BuildUp(); }
};

}
