#pragma once
#include "common/base_behaviour.h"

namespace Kestrova::Client {

class LoadingBar;
class ProgressBarHint;

// The scene "loading", which stands between the menu and a battle: it frees what the old scene held and loads the one
// that GlobalController names.
class LoadingController : public BaseBehaviour {
public:
    CLASS(LoadingController, BaseBehaviour)
    NEEDS((class GlobalController*) _globalController)
    FIELDS((Link<LoadingBar>) bar, (Link<ProgressBarHint>) hint)

    void OnWake() override { BuildUp(); }
    void OnBegin() override;
};

}
