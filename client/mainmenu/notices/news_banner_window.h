#pragma once
#include "client/ui/window_behaviour.h"

namespace Kestrova::Client {

// Announces an event or something new in the shop, and leads there.
class NewsBannerWindow : public WindowBehaviour {
public:
    CLASS(NewsBannerWindow, WindowBehaviour)

    void Show(String /*idNews*/) {}
};

}
