#pragma once
#include "common/base_behaviour.h"

namespace Kestrova::Client {

// The points of both sides.
class VictoryPanel : public BaseBehaviour {
public:
    CLASS(VictoryPanel, BaseBehaviour)
    FIELDS((Link<SceneObject>) rectTransformPanel)
};

}
