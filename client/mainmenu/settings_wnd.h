#pragma once
#include "common/base_behaviour.h"

namespace Kestrova::Client {

class SettingsWnd : public BaseBehaviour {
public:
    CLASS(SettingsWnd, BaseBehaviour)

    virtual void Hide() {}
};

}
