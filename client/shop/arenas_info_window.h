#pragma once
#include "client/ui/window_behaviour.h"

namespace Kestrova::Client {

// All arenas, with what each of them brings. The main tutorial ends here, when the player has chosen his name.
class ArenasInfoWindow : public WindowBehaviour {
public:
    CLASS(ArenasInfoWindow, WindowBehaviour)

    Event<> OnChangePlayerNameInTutorial;
};

}
