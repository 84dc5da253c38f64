#pragma once
#include "base/values/event.h"
#include "common/base_behaviour.h"

namespace Kestrova::Client {

// A line of LineTextInfoStack.
class LineTextInfo : public BaseBehaviour {
public:
    CLASS(LineTextInfo, BaseBehaviour)

    Event<LineTextInfo*> OnEndAnim;  // heard once

    void HideTextInfo() {}
};

}
