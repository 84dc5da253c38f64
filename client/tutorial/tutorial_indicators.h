#pragma once
#include "common/base_behaviour.h"

namespace Kestrova::Client {

// Rings around what the tutorial talks about. They lie below its object; a screen can use as many as there are.
class TutorialIndicators : public BaseBehaviour {
public:
    CLASS(TutorialIndicators, BaseBehaviour)
    void Show(const std::vector<Vector2>& points);
};

}
