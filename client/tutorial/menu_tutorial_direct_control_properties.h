#pragma once
#include "common/base_behaviour.h"

namespace Kestrova::Client {

// On the picture that explains how to lead a squad by hand.
class MenuTutorialDirectControlProperties : public BaseBehaviour {
public:
    CLASS(MenuTutorialDirectControlProperties, BaseBehaviour)
    FIELDS((Link<SceneObject>) pathLine)  // the squad's way
};

}
