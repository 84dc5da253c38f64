#pragma once
#include "client/ui/window_behaviour.h"

namespace Kestrova::Client {

// The languages of the game. Another one begins the game again.
class LanguageWindow : public WindowBehaviour {
public:
    CLASS(LanguageWindow, WindowBehaviour)
};

}
