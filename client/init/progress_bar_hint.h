#pragma once
#include "common/base_behaviour.h"

namespace Kestrova::Client {

// The line below a loading bar.
class ProgressBarHint : public BaseBehaviour {
public:
    CLASS(ProgressBarHint, BaseBehaviour)

    void ShowLoading() {}
    void ShowHint() {}
};

}
