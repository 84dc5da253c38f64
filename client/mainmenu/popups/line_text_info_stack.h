#pragma once
#include "common/base_behaviour.h"
#include "engine/values/color.h"

namespace Kestrova::Client {

// Short messages that rise over the menu and vanish by themselves.
class LineTextInfoStack : public BaseBehaviour {
public:
    CLASS(LineTextInfoStack, BaseBehaviour)

    void ShowTextInfo(String text) { ShowTextInfo(text, {1, 1, 1, 1}, nullptr); }
    void ShowTextInfo(String, Color, SceneObject* /*rect*/) {}  // at an object, or else at their usual place
};

}
