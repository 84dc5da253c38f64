#pragma once
#include "client/ui/window_behaviour.h"

namespace Kestrova::Client {

class SettingsWnd : public WindowBehaviour {
public:
    CLASS(SettingsWnd, WindowBehaviour)
};

}
